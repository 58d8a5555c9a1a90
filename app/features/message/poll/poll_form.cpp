#include "features/message/poll/poll_form.h"

#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/text.h"

#include <QSet>

namespace palindorvex::message {

PollForm::PollForm(QObject* parent)
    : QObject(parent)
{
    start({});
}

void PollForm::start(const PollDraft& initial)
{
    m_initial = initial;
    m_question = initial.question;
    m_multiple = initial.multiple;
    m_options.clear();
    for (const auto& option : initial.options)
        append(option);
    while (m_options.size() < fewestOptions)
        append({});
    showOptions();
}

QString PollForm::freePlaces() const
{
    const auto count = mostOptions - m_options.size();
    if (count < 1 || count > 3)
        return {};
    return localizedDigits(count)
        + text(
            " گزینه دیگر می‌توانید اضافه کنید", " more can be added");
}

bool PollForm::hasDuplicates() const
{
    QSet<QString> seen;
    const auto written = draft().options;
    for (const auto& option : written)
        seen.insert(option.toLower());
    return seen.size() < written.size();
}

bool PollForm::isValid() const
{
    const auto poll = draft();
    return !poll.isEmpty() && poll.options.size() >= fewestOptions && !hasDuplicates();
}

void PollForm::write(int place, const QString& text)
{
    if (place < 0 || place >= m_options.size() || m_options[place].text == text)
        return;
    m_options[place].text = text;
    showOptions();
}

void PollForm::addOption()
{
    if (!canAdd())
        return;
    append({});
    showOptions();
    Q_EMIT focusWanted(int(m_options.size()) - 1);
}

void PollForm::removeOption(int place)
{
    if (!canRemove())
        return;
    m_options.removeAt(place);
    showOptions();
}

void PollForm::next(int place)
{
    if (place + 1 < m_options.size())
        Q_EMIT focusWanted(place + 1);
    else if (canAdd() && !m_options[place].text.trimmed().isEmpty())
        addOption();
    else
        submit();
}

void PollForm::submit()
{
    if (isValid())
        Q_EMIT submitted(draft());
}

QString PollForm::names(const QStringList& messengers)
{
    QStringList names;
    for (const auto& messenger : messengers)
        names.append(getPlatformName(messenger));
    return names.join("، ");
}

void PollForm::append(const QString& text) { m_options.append({ .id = ++m_lastId, .text = text }); }

void PollForm::showOptions()
{
    for (qsizetype i = 0; i < m_options.size(); ++i)
        m_options[i].number = localizedDigits(i + 1);
    m_rows.update(m_options);
    Q_EMIT changed();
}

PollDraft PollForm::draft() const
{
    PollDraft poll { .question = m_question.trimmed(), .multiple = m_multiple };
    for (const auto& option : m_options) {
        if (const auto text = option.text.trimmed(); !text.isEmpty())
            poll.options.append(text);
    }
    return poll;
}

}

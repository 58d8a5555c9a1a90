#include "features/auto_reply/editor/auto_reply_form.h"

#include "core/text/digits.h"
#include "core/text/text.h"

#include <algorithm>

namespace palindorvex::auto_reply {

namespace {

const QString namePlace = "{name}";

}

AutoReplyForm::AutoReplyForm()
    : m_keywords({ .most = 20,
          .longest = std::numeric_limits<short>::max(),
          .comma = WordRules::Comma::Separates,
          .isOpenWhenFull = true })
{
    connect(&m_keywords, &WordList::picked, this, [this](const QStringList& words) {
        m_draft.keywords = words;
        m_keywords.show(words);
        fail({});
    });
    connect(&m_keywords, &WordList::changed, this, &AutoReplyForm::changed);
}

void AutoReplyForm::open(const AutoReplyPlatform& platform, const AutoReplyRule& rule)
{
    m_platform = platform;
    m_unconfirmed = std::make_shared<UnconfirmedRecord<AutoReplyRule>>();
    m_isOpen = true;
    fill(rule);
    goToStep(When);
}

void AutoReplyForm::renew(const AutoReplyRule& rule)
{
    if (m_isOpen && rule.id == m_start.id && !isChanged())
        fill(rule);
}

void AutoReplyForm::fill(const AutoReplyRule& rule)
{
    m_start = rule;
    m_draft = { .trigger
        = m_platform.hasTrigger(rule.trigger) ? rule.trigger : m_platform.triggers.value(0).key,
        .match = rule.match,
        .keywords = rule.keywords,
        .oncePerPerson = rule.oncePerPerson,
        .hasHours = rule.hours.has_value(),
        .hours = rule.hours.value_or(AutoReplyHours()),
        .repliesToComment = rule.trigger != "comment" || rule.has("reply_comment"),
        .hidesComment = rule.has("hide_comment"),
        .reply = rule.replyText(),
        .name = rule.name };
    m_initial = m_draft;
    m_start = this->rule();
    m_keywords.begin();
    m_keywords.show(m_draft.keywords);
}

void AutoReplyForm::close()
{
    m_isOpen = false;
    Q_EMIT changed();
}

AutoReplyRule AutoReplyForm::rule() const
{
    const auto trigger
        = std::ranges::find(m_platform.triggers, m_draft.trigger, &AutoReplyTrigger::key);
    const auto name = m_draft.name.trimmed();
    AutoReplyRule rule { .id = m_start.id,
        .platform = m_platform.key,
        .name = name.isEmpty() && trigger != m_platform.triggers.end() ? trigger->title : name,
        .enabled = isNew() || m_start.enabled,
        .trigger = m_draft.trigger,
        .match = m_draft.match,
        .actions = actions(),
        .oncePerPerson = m_draft.oncePerPerson };
    if (m_draft.match != "any")
        rule.keywords = m_draft.keywords;
    if (m_draft.hasHours)
        rule.hours = m_draft.hours;
    return rule;
}

void AutoReplyForm::fail(const QString& error)
{
    m_error = error;
    Q_EMIT changed();
}

bool AutoReplyForm::canReach(int step) const
{
    for (int passed = m_step; passed < step; ++passed) {
        if (!objection(passed).isEmpty())
            return false;
    }
    return step != m_step;
}

void AutoReplyForm::goToStep(int step)
{
    m_step = Step(std::clamp<int>(step, When, Reply));
    fail({});
}

void AutoReplyForm::goOn()
{
    m_keywords.addDraft();
    if (const auto objection = this->objection(m_step); !objection.isEmpty())
        fail(objection);
    else
        goToStep(m_step + 1);
}

bool AutoReplyForm::validate()
{
    m_keywords.addDraft();
    for (const auto step : { Which, Reply }) {
        if (const auto objection = this->objection(step); !objection.isEmpty()) {
            m_step = step;
            fail(objection);
            return false;
        }
    }
    fail({});
    return true;
}

QList<AutoReplyTriggerChoice> AutoReplyForm::triggers() const
{
    return autoReplyTriggerChoices(m_platform, trigger());
}

void AutoReplyForm::setTrigger(const QString& trigger)
{
    m_draft.trigger = trigger;
    if (isForComments())
        m_draft.repliesToComment = true;
    Q_EMIT changed();
}

QString AutoReplyForm::hoursText() const
{
    if (!hasHours())
        return {};
    return localizedDigits(text("از %1 تا %2", "%1 to %2").arg(from(), to()));
}

int AutoReplyForm::insertName(int selectionStart, int selectionEnd)
{
    const auto length = int(m_draft.reply.size());
    const int start = std::clamp(selectionStart, 0, length);
    const int end = std::clamp(selectionEnd, start, length);
    if (length - (end - start) + namePlace.size() > longestReply())
        return end;
    m_draft.reply.replace(start, end - start, namePlace);
    Q_EMIT changed();
    return start + int(namePlace.size());
}

QString AutoReplyForm::preview() const { return autoReplyPreview(reply(), sampleName()); }

QString AutoReplyForm::objection(int step) const
{
    if (step == Which && needsKeyword() && m_draft.keywords.isEmpty())
        return text("حداقل یه کلمه اضافه کن.", "Add at least one word.");
    if (step != Reply)
        return {};
    if (isForComments() && !repliesToComment() && !hidesComment())
        return text("حداقل یکی رو انتخاب کن.", "Choose at least one.");
    if (hasReply() && reply().trimmed().isEmpty())
        return text("متن جواب رو بنویس.", "Write the reply.");
    return {};
}

QList<AutoReplyAction> AutoReplyForm::actions() const
{
    const auto text = reply().trimmed();
    if (!isForComments())
        return { { "send_message", text } };
    QList<AutoReplyAction> actions;
    if (repliesToComment())
        actions.append({ "reply_comment", text });
    if (hidesComment())
        actions.append({ .type = "hide_comment" });
    return actions;
}

}

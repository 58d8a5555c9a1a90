/*
 * Checks the text and address of a link and puts the link into a controller's document. begin()
 * must come first: it stores the controller and the selection that submit() works on. Each check
 * renews both errors and announces them, whether or not it succeeds.
 */
#include "editor/link_form.h"

#include "core/text/isolation.h"

#include <QUrl>

#include <algorithm>

namespace palindorvex::editor {

namespace {

// An address without a scheme, such as "example.com", is refused: QUrl takes it for a path and
// finds no host.
bool isWebAddress(const QString& address)
{
    const QUrl url(address);
    return url.isValid() && !url.host().isEmpty()
        && (url.scheme() == "http" || url.scheme() == "https");
}

QString errorOfAddress(const QString& address)
{
    if (address.isEmpty())
        return "آدرس لینک لازم است";
    return isWebAddress(address)
        ? QString()
        : "آدرس باید با " + isolateLink("http://") + " یا " + isolateLink("https://") + " شروع شود";
}

}

void LinkForm::begin(RichTextController* controller)
{
    m_controller = controller;
    m_selection = controller->selection();
    m_text = controller->selectedText().plainText().chopped(1);
    m_textError.clear();
    m_addressError.clear();
    Q_EMIT begun();
    Q_EMIT checked();
}

bool LinkForm::submit(const QString& text, const QString& address)
{
    if (!check(text.trimmed(), address.trimmed()))
        return false;
    if (m_controller) {
        // The selection may have changed while the form was open, so the stored one is put back
        // before the link is inserted.
        m_controller->updateSelection(int(m_selection.base), int(m_selection.extent));
        m_controller->insertLink(text.trimmed(), address.trimmed());
    }
    return true;
}

bool LinkForm::check(const QString& text, const QString& address)
{
    m_textError = text.isEmpty() ? "متن نمایشی لازم است" : "";
    m_addressError = errorOfAddress(address);
    Q_EMIT checked();
    return m_textError.isEmpty() && m_addressError.isEmpty();
}

QValidator::State NoBlanks::validate(QString& text, int& caret) const
{
    const auto isBlank = [](QChar character) { return character.isSpace(); };
    // The blanks must be counted before they are removed: in "a b c" with the caret at 4, two
    // stand before it, and it moves to 2 in "abc".
    caret -= int(std::count_if(text.begin(), text.begin() + caret, isBlank));
    text.removeIf(isBlank);
    return Acceptable;
}

}

/*
 * Collects the text and address of a link and puts it into a template. begin() remembers the
 * controller and its selection, and both ways to link end in submit(), which checks the input,
 * publishes the errors and inserts the link if there are none.
 */
#include "features/news/text/template_link_form.h"

#include "core/text/isolation.h"
#include "core/text/text.h"

#include <QRegularExpression>
#include <QUrl>

namespace palindorvex::news {

namespace {

/// Whether a template can link to this address. Blanks and brackets would end the link too early.
bool isLinkable(const QString& address)
{
    static const QRegularExpression ends("[\\s()]");
    // Strict parsing turns a malformed address into an invalid URL with an empty scheme, which the
    // next check refuses.
    const QUrl url(address, QUrl::StrictMode);
    return (url.scheme() == "https" || url.scheme() == "http") && !url.host().isEmpty()
        && !address.contains(ends);
}

}

void TemplateLinkForm::begin(NewsTemplateController* controller)
{
    m_controller = controller;
    m_selection = controller->selection();
    m_text = controller->selectedWords();
    m_textError.clear();
    m_addressError.clear();
    Q_EMIT begun();
    Q_EMIT checked();
}

// The address is a field's key, which isLinkable() would refuse, so it goes to submit() without
// that check.
bool TemplateLinkForm::linkStory(const QString& text) { return submit(text, "{link}", {}); }

bool TemplateLinkForm::linkAddress(const QString& text, const QString& address)
{
    const auto error = isLinkable(address.trimmed())
        ? QString()
        : palindorvex::text(
              "یه آدرس درست بنویس که با %1 شروع بشه.", "Write a valid address starting with %1.")
              .arg(isolateLtr("https://"));
    return submit(text, address.trimmed(), error);
}

bool TemplateLinkForm::submit(
    const QString& text, const QString& address, const QString& addressError)
{
    // Both errors are set anew on each attempt, so a corrected input loses its old message.
    m_textError = text.trimmed().isEmpty()
        ? palindorvex::text("متن لینک رو بنویس.", "Write the link text.")
        : QString();
    m_addressError = addressError;
    Q_EMIT checked();
    if (!m_textError.isEmpty() || !m_addressError.isEmpty())
        return false;
    if (m_controller) {
        // The selection from begin() is restored first, because insertLink() replaces whatever is
        // selected at that moment.
        m_controller->updateSelection(int(m_selection.base), int(m_selection.extent));
        m_controller->insertLink(text.trimmed(), address);
    }
    return true;
}

}

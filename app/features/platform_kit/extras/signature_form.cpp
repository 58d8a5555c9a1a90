#include "features/platform_kit/extras/signature_form.h"

#include "features/platform_kit/extras/extras_preview.h"

namespace palindorvex::platform_kit {

namespace {

using Options = platform::ChatSignatureOptions;

const std::pair<QString, QString Options::*> fields[] = { { "position", &Options::position },
    { "separator", &Options::separator }, { "applyTo", &Options::applyTo } };

const QString message = "متن پیام شما اینجا قرار می‌گیرد...";

}

SignatureForm::SignatureForm(const platform::Chat& chat, QObject* parent)
    : QObject(parent)
    , m_text(chat.signature)
    , m_options(chat.signatureOptions)
{
    connect(&m_text, &ExtrasText::changed, this, &SignatureForm::changed);
}

QVariantMap SignatureForm::chosen() const
{
    QVariantMap chosen;
    for (const auto& [name, field] : fields)
        chosen.insert(name, m_options.*field);
    return chosen;
}

void SignatureForm::choose(const QString& name, const QString& key)
{
    for (const auto& [fieldName, field] : fields) {
        if (fieldName == name)
            m_options.*field = key;
    }
    Q_EMIT changed();
}

QString SignatureForm::scope() const
{
    if (m_options.applyTo == "text")
        return "فقط به پیام‌هایی که فقط متن دارند اضافه می‌شود.";
    if (m_options.applyTo == "caption")
        return "فقط به عکس، ویدیو، فایل، صدا و… اضافه می‌شود؛ چه کپشن داشته باشند چه نداشته باشند.";
    return "به همه پیام‌ها اضافه می‌شود؛ متنی و رسانه‌ای.";
}

SignaturePreview SignatureForm::preview() const
{
    const auto signature = this->signature();
    if (signature.isEmpty())
        return { .first = previewHtml(message) };
    const bool isOnTop = m_options.position == "top";
    if (m_options.separator == "none")
        return { .first
            = previewHtml(isOnTop ? signature + " " + message : message + " " + signature) };
    auto first = previewHtml(signature);
    auto second = previewHtml(message);
    if (!isOnTop)
        first.swap(second);
    return { first, second, m_options.separator };
}

QString SignatureForm::signature() const
{
    const auto markdown = m_text.markdown();
    return markdown.trimmed().isEmpty() ? QString() : markdown;
}

}

#pragma once

#include "features/platform_data/chat.h"
#include "features/platform_kit/extras/extras_text.h"

namespace palindorvex::platform_kit {

/// How a message with its signature will look: one piece of HTML, or two with a gap between them.
struct SignaturePreview {
    Q_GADGET
    QML_VALUE_TYPE(signaturePreview)
    Q_PROPERTY(QString first MEMBER first)
    Q_PROPERTY(QString second MEMBER second)
    Q_PROPERTY(QString gap MEMBER gap)
public:
    QString first;
    QString second;
    /// The gap between `first` and `second`: "newline" (none), "blank_line" or "line" (a divider).
    QString gap;
    bool operator==(const SignaturePreview&) const = default;
};

/// The signature that is added to the messages to a chat, while the user edits it.
class SignatureForm : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Part of ChatExtras")
    Q_PROPERTY(palindorvex::platform_kit::ExtrasText* text READ text CONSTANT)
    Q_PROPERTY(QList<palindorvex::platform_kit::ExtrasChoices> choices READ choices CONSTANT)
    /// The key of the chosen choice for each option, by the name of the option.
    Q_PROPERTY(QVariantMap chosen READ chosen NOTIFY changed)
    /// Whether an option differs from its default.
    Q_PROPERTY(bool hasAdvanced READ hasAdvanced NOTIFY changed)
    /// A sentence that says which messages get the signature.
    Q_PROPERTY(QString scope READ scope NOTIFY changed)
    Q_PROPERTY(palindorvex::platform_kit::SignaturePreview preview READ preview NOTIFY changed)

public:
    explicit SignatureForm(const platform::Chat& chat = {}, QObject* parent = nullptr);

    ExtrasText* text() { return &m_text; }
    const QList<ExtrasChoices>& choices() const { return signatureChoices(); }
    QVariantMap chosen() const;
    Q_INVOKABLE void choose(const QString& name, const QString& key);
    bool hasAdvanced() const { return m_options != platform::ChatSignatureOptions(); }
    QString scope() const;
    SignaturePreview preview() const;

    /// The signature as it is saved; empty when it has only blanks.
    QString signature() const;
    const platform::ChatSignatureOptions& options() const { return m_options; }

Q_SIGNALS:
    void changed();

private:
    ExtrasText m_text;
    platform::ChatSignatureOptions m_options;
};

}

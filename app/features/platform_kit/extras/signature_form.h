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
    /// "newline" (none), "blank_line" or "line".
    QString gap;
    bool operator==(const SignaturePreview&) const = default;
};

/// What is added to every message to a chat, while it is edited.
class SignatureForm : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Part of ChatExtras")
    Q_PROPERTY(palindorvex::platform_kit::ExtrasText* text READ text CONSTANT)
    Q_PROPERTY(QList<palindorvex::platform_kit::ExtrasChoices> choices READ choices CONSTANT)
    /// The chosen keys by the names of the choices.
    Q_PROPERTY(QVariantMap chosen READ chosen NOTIFY changed)
    /// What is chosen is not the usual.
    Q_PROPERTY(bool hasAdvanced READ hasAdvanced NOTIFY changed)
    /// Which messages get the signature, in full.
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

    /// As they are saved. A signature of blanks is none.
    QString signature() const;
    const platform::ChatSignatureOptions& options() const { return m_options; }

Q_SIGNALS:
    void changed();

private:
    ExtrasText m_text;
    platform::ChatSignatureOptions m_options;
};

}

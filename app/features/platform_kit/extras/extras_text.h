#pragma once

#include "core/rich_text/rich_text_controller.h"
#include "features/platform_kit/extras/extras_choices.h"

namespace palindorvex::platform_kit {

/// A signature or a replacement while it is edited.
class ExtrasText : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Part of ChatExtras")
    Q_PROPERTY(palindorvex::RichTextController* controller READ controller CONSTANT)
    Q_PROPERTY(int maximumLength MEMBER maximumLength CONSTANT)
    /// Placeholders for the text, which `controller.insertAtCursor(key)` writes into it.
    Q_PROPERTY(palindorvex::platform_kit::ExtrasChoices variables READ variables CONSTANT)
    Q_PROPERTY(QString variablesHelp READ variablesHelp NOTIFY changed)

public:
    explicit ExtrasText(const QString& markdown, QObject* parent = nullptr);

    RichTextController* controller() { return &m_controller; }
    /// The text in markdown. A text that nobody has changed is given exactly as it was stored.
    QString markdown() const;

    const ExtrasChoices& variables() const { return variableChoices(); }
    QString variablesHelp() const;

    const int maximumLength = 1000;

Q_SIGNALS:
    void changed();

private:
    const QString m_stored;
    const RichText m_original;
    RichTextController m_controller;
};

}

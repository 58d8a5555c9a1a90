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
    /// Keys to be written with `controller.insertAtCursor(key)`, and what becomes of them.
    Q_PROPERTY(palindorvex::platform_kit::ExtrasChoices variables READ variables CONSTANT)
    Q_PROPERTY(QString variablesHelp READ variablesHelp NOTIFY changed)

public:
    explicit ExtrasText(const QString& markdown, QObject* parent = nullptr);

    RichTextController* controller() { return &m_controller; }
    /// What nobody has changed stays as it was stored, letter by letter.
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

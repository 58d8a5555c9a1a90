#pragma once

#include "core/rich_text/rich_text_controller.h"

#include <QPointer>

namespace palindorvex::rooms {

/// A message's text while it is written in the larger editor. The message itself stays as it is
/// until that is confirmed.
class LargerText : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::RichTextController* editor READ editor CONSTANT)
    /// It differs from the message's.
    Q_PROPERTY(bool isChanged READ isChanged NOTIFY changed)

public:
    LargerText();

    RichTextController* editor() { return &m_editor; }
    bool isChanged() const { return m_original && m_editor.document() != m_original->document(); }

    Q_INVOKABLE void start(palindorvex::RichTextController* original);
    Q_INVOKABLE void confirm();
    /// False when the text is too short for it, which the user is told.
    Q_INVOKABLE bool canBeRewritten() const;

Q_SIGNALS:
    void changed();

private:
    RichTextController m_editor;
    QPointer<RichTextController> m_original;
};

}

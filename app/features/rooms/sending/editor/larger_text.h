#pragma once

#include "core/rich_text/rich_text_controller.h"

#include <QPointer>

namespace palindorvex::rooms {

/// The text of the next message while it is written in the larger editor. The composer's text stays
/// as it is until the user confirms this one.
class LargerText : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::RichTextController* editor READ editor CONSTANT)
    /// Whether the text differs from the composer's.
    Q_PROPERTY(bool isChanged READ isChanged NOTIFY changed)

public:
    LargerText();

    RichTextController* editor() { return &m_editor; }
    bool isChanged() const { return m_original && m_editor.document() != m_original->document(); }

    Q_INVOKABLE void start(palindorvex::RichTextController* original);
    Q_INVOKABLE void confirm();
    /// Whether the text is long enough to be rewritten. If not, this also tells the user so.
    Q_INVOKABLE bool canBeRewritten() const;

Q_SIGNALS:
    void changed();

private:
    RichTextController m_editor;
    QPointer<RichTextController> m_original;
};

}

#pragma once

#include "core/rich_text/rich_text_controller.h"

#include <QFont>
#include <QPointer>

namespace palindorvex::rooms {

/// Tells whether the text of an editor takes more than one line of the given width.
class LineMeasure : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::RichTextController* editor READ editor WRITE setEditor NOTIFY changed)
    Q_PROPERTY(QFont font MEMBER m_font NOTIFY changed)
    Q_PROPERTY(qreal width MEMBER m_width NOTIFY changed)
    Q_PROPERTY(bool isOverfull MEMBER m_isOverfull NOTIFY measured)

public:
    LineMeasure();

    RichTextController* editor() const { return m_editor; }
    void setEditor(RichTextController* editor);

Q_SIGNALS:
    void changed();
    void measured();

private:
    void measure();
    bool overflows(QString text) const;

    QPointer<RichTextController> m_editor;
    QFont m_font;
    qreal m_width = 0;
    bool m_isOverfull = false;
};

}

#pragma once

#include "image_editor/edit.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::image_editor {

/// The brush with which the user draws. Its width is in pixels of the screen.
class Brush : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Mode mode MEMBER m_mode WRITE setMode NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(int width MEMBER m_width NOTIFY changed)
    /// The opacity from 0 to 100.
    Q_PROPERTY(int opacity MEMBER m_opacity NOTIFY changed)
    Q_PROPERTY(bool isFilled MEMBER m_isFilled NOTIFY changed)

    Q_PROPERTY(bool hasColor READ hasColor NOTIFY changed)
    Q_PROPERTY(bool hasWidth READ hasWidth NOTIFY changed)
    Q_PROPERTY(bool canFill READ canFill NOTIFY changed)
    /// Whether `width` is that of a line, and not of an outline or of the eraser.
    Q_PROPERTY(bool isLine READ isLine NOTIFY changed)

public:
    enum Mode {
        Zoom,
        Free,
        Arrow,
        Line,
        Rectangle,
        Circle,
        DashedLine,
        Polygon,
        Blur,
        Pixelate,
        Eraser,
    };
    Q_ENUM(Mode)

    Mode mode() const { return m_mode; }
    void setMode(Mode mode);
    int width() const { return m_width; }

    bool hasColor() const { return hasWidth() && m_mode != Eraser; }
    bool hasWidth() const { return m_mode != Zoom && m_mode != Blur && m_mode != Pixelate; }
    bool isLine() const { return hasColor() && !canFill(); }
    bool canFill() const { return m_mode == Rectangle || m_mode == Circle || m_mode == Polygon; }

    /// Begins a drawing at a place of the picture. `pictureScale` says how large the picture is
    /// shown.
    Drawing begin(QPointF place, qreal pictureScale) const;

Q_SIGNALS:
    void changed();

private:
    Mode m_mode = Free;
    QColor m_color { "#EF4444" };
    int m_width = 8;
    int m_opacity = 100;
    bool m_isFilled = false;
};

}

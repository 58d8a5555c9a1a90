#pragma once

#include "image_editor/canvas.h"

namespace palindorvex::image_editor {

/// The text that is being written, for the picture or anew.
class WritingTool : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::image_editor::Canvas* canvas MEMBER m_canvas)
    Q_PROPERTY(QString text READ text WRITE setText NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    /// On its plate, a text takes black or white.
    Q_PROPERTY(QColor ink READ ink NOTIFY changed)
    Q_PROPERTY(int alignment MEMBER m_alignment NOTIFY changed)
    Q_PROPERTY(QString alignmentIcon READ alignmentIcon NOTIFY changed)
    Q_PROPERTY(bool hasPlate MEMBER m_hasPlate NOTIFY changed)
    /// On the screen.
    Q_PROPERTY(int pixelSize MEMBER m_pixelSize NOTIFY changed)

public:
    WritingTool();

    /// Begins with the chosen text, if there is one.
    Q_INVOKABLE void begin();
    /// Puts the text on the picture; lines break where they did in a field of that width.
    Q_INVOKABLE void finish(qreal fieldWidth);
    Q_INVOKABLE void nextAlignment();

    const QString& text() const { return m_text; }
    void setText(const QString& text);
    QColor ink() const;
    QString alignmentIcon() const;

Q_SIGNALS:
    void changed();

private:
    /// As it stands in a field of that width.
    Writing writing(qreal fieldWidth) const;

    QPointer<Canvas> m_canvas;
    QString m_text;
    Writing m_before;
    QColor m_color = Qt::white;
    int m_alignment = Qt::AlignHCenter;
    bool m_hasPlate = false;
    int m_pixelSize = 36;
};

}

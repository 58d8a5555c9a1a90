#pragma once

#include "image_editor/canvas.h"

namespace palindorvex::image_editor {

/// The text tool: it writes a new text for the picture, or changes the selected one.
class WritingTool : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::image_editor::Canvas* canvas MEMBER m_canvas)
    Q_PROPERTY(QString text READ text WRITE setText NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    /// The colour of the letters: on a plate, black or white.
    Q_PROPERTY(QColor ink READ ink NOTIFY changed)
    Q_PROPERTY(int alignment MEMBER m_alignment NOTIFY changed)
    Q_PROPERTY(QString alignmentIcon READ alignmentIcon NOTIFY changed)
    Q_PROPERTY(bool hasPlate MEMBER m_hasPlate NOTIFY changed)
    /// The size of the letters, in pixels of the screen.
    Q_PROPERTY(int pixelSize MEMBER m_pixelSize NOTIFY changed)

public:
    WritingTool();

    /// Begins with the selected text, if there is one.
    Q_INVOKABLE void begin();
    /// Puts the text on the picture. `fieldWidth` is that of the field, so that the lines break
    /// where they broke there.
    Q_INVOKABLE void finish(qreal fieldWidth);
    Q_INVOKABLE void nextAlignment();
    /// Where a card or phone number begins that would stand backwards behind Persian words; -1
    /// without one. A left-to-right mark before it keeps it in order.
    Q_INVOKABLE static int placeOfTurnedNumber(const QString& text);

    const QString& text() const { return m_text; }
    void setText(const QString& text);
    QColor ink() const;
    QString alignmentIcon() const;

Q_SIGNALS:
    void changed();

private:
    /// The text with its colours, and with the line breaks of a field of that width.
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

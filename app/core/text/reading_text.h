#pragma once

#include <private/qquicktext_p.h>

namespace palindorvex {

/// A text that reads in the interface's direction. Qt's own follows the first letter that it finds,
/// so that a title which begins with a Latin name or a flag would turn round what comes after it.
class ReadingText : public QQuickText {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text READ text WRITE setText NOTIFY changed)
    /// True for what somebody wrote, such as a message or news: it keeps the direction of its own
    /// first letter.
    Q_PROPERTY(bool isWritten READ isWritten WRITE setWritten NOTIFY changed)
    /// The text for a screen reader, without the marks that keep its pieces in order.
    Q_PROPERTY(QString readAloud READ readAloud NOTIFY changed)

public:
    using QQuickText::QQuickText;

    const QString& text() const { return m_text; }
    void setText(const QString& text);
    bool isWritten() const { return m_isWritten; }
    void setWritten(bool isWritten);
    QString readAloud() const;

Q_SIGNALS:
    void changed();

protected:
    void componentComplete() override;
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;

private:
    void show();
    void drawKeycaps();
    void drawKeycapsOfCutLine();

    QString m_text;
    bool m_isWritten = false;
};

}

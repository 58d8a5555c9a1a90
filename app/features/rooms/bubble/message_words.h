#pragma once

#include "core/design/chat_tokens.h"
#include "features/rooms/bubble/broken_text.h"

#include <QQuickItem>

namespace palindorvex::rooms {

/// A link in a message's text, over which TextContent lays a button for the keyboard.
struct WordsLink {
    Q_GADGET
    QML_VALUE_TYPE(wordsLink)
    Q_PROPERTY(QString address MEMBER address)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QRectF place MEMBER place)
public:
    QString address;
    QString label;
    QRectF place;
};

/// Draws a message's text, broken into lines at the width `widest`. A press on a link opens it, and
/// a press beside the links goes to the bubble below.
class MessageWords : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::rooms::MessageText text MEMBER m_text NOTIFY changed)
    Q_PROPERTY(qreal widest MEMBER m_widest NOTIFY changed)
    Q_PROPERTY(palindorvex::ChatTextStyle look MEMBER m_look NOTIFY changed)
    Q_PROPERTY(QColor linkColor MEMBER m_linkColor NOTIFY changed)
    /// The text's links as wordsLink, in reading order.
    Q_PROPERTY(QVariantList links READ links NOTIFY laidOut)
    /// The bubble in which the text stands, and whether the keyboard focus is in it.
    Q_PROPERTY(QQuickItem* message MEMBER m_message NOTIFY messageChanged)
    Q_PROPERTY(bool isReached READ isReached NOTIFY reached)

public:
    MessageWords();

    QVariantList links() const;
    bool isReached() const { return m_isReached; }

Q_SIGNALS:
    void changed();
    void laidOut();
    void messageChanged();
    void reached();
    /// Shift+Tab has entered the bubble above the text: the focus belongs to the last link first.
    void passedBackwards();
    void linkActivated(const QString& link);

protected:
    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData*) override;
    void hoverEnterEvent(QHoverEvent* event) override { hoverMoveEvent(event); }
    void hoverMoveEvent(QHoverEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseUngrabEvent() override { m_pressed.clear(); }

private:
    void breakLines();
    void followKeyboard();
    QString linkAt(QPointF place) const;

    MessageText m_text;
    qreal m_widest = 0;
    ChatTextStyle m_look;
    QColor m_linkColor;
    BrokenText m_lines;
    QString m_pressed;
    QPointer<QQuickItem> m_message;
    bool m_isReached = false;
};

}

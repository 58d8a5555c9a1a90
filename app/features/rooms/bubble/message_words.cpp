#include "features/rooms/bubble/message_words.h"

#include "core/text/isolation.h"
#include "features/rooms/bubble/text_node.h"

#include <QQuickWindow>

namespace palindorvex::rooms {

MessageWords::MessageWords()
{
    setFlag(ItemHasContents);
    setAcceptedMouseButtons(Qt::LeftButton);
    setAcceptHoverEvents(true);
    connect(this, &MessageWords::changed, this, &MessageWords::breakLines);
}

QVariantList MessageWords::links() const
{
    QVariantList links;
    for (const auto& link : m_lines.links(width())) {
        QRectF place;
        for (const auto& part : link.places)
            place |= part;
        links.append(
            QVariant::fromValue(WordsLink { link.address, withoutIsolates(link.label), place }));
    }
    return links;
}

void MessageWords::componentComplete()
{
    QQuickItem::componentComplete();
    breakLines();
}

void MessageWords::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemSceneChange && data.window)
        connect(data.window, &QQuickWindow::activeFocusItemChanged, this,
            &MessageWords::followKeyboard, Qt::UniqueConnection);
}

void MessageWords::followKeyboard()
{
    const auto* focused = window() ? window()->activeFocusItem() : nullptr;
    const bool isReached
        = focused && m_message && (focused == m_message || m_message->isAncestorOf(focused));
    if (std::exchange(m_isReached, isReached) == isReached)
        return;
    Q_EMIT reached();
    if (isReached && focused->property("focusReason").toInt() == Qt::BacktabFocusReason
        && focused->mapToItem(this, QPointF()).y() < 0)
        Q_EMIT passedBackwards();
}

void MessageWords::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    if (now.width() == before.width())
        return;
    update();
    Q_EMIT laidOut();
}

void MessageWords::breakLines()
{
    if (!isComponentComplete())
        return;
    m_lines = BrokenText(m_text, { m_look.font, m_look.lineHeight }, m_widest);
    setImplicitSize(m_lines.size().width(), m_lines.size().height());
    update();
    Q_EMIT laidOut();
}

QString MessageWords::linkAt(QPointF place) const
{
    for (const auto& link : m_lines.links(width())) {
        if (std::ranges::any_of(
                link.places, [&](const auto& part) { return part.contains(place); }))
            return link.address;
    }
    return {};
}

QSGNode* MessageWords::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    auto* node = emptyTextNode(old, *this);
    m_lines.draw(*node, width(), m_look.color, m_linkColor);
    return node;
}

void MessageWords::hoverMoveEvent(QHoverEvent* event)
{
    setCursor(linkAt(event->position()).isEmpty() ? Qt::ArrowCursor : Qt::PointingHandCursor);
}

void MessageWords::mousePressEvent(QMouseEvent* event)
{
    m_pressed = linkAt(event->position());
    event->setAccepted(!m_pressed.isEmpty());
}

void MessageWords::mouseReleaseEvent(QMouseEvent* event)
{
    const auto pressed = std::exchange(m_pressed, {});
    if (!pressed.isEmpty() && linkAt(event->position()) == pressed)
        Q_EMIT linkActivated(pressed);
}

}

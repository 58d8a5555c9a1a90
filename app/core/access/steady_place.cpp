#include "core/access/steady_place.h"

#include "core/access/popups.h"
#include "core/access/scrolling.h"

#include <QGuiApplication>
#include <QQuickWindow>

#include <algorithm>

namespace palindorvex {

namespace {

/// What changes within it follows from the press; later on, it is an answer.
constexpr int atOnceMilliseconds = 1000;

/// As it was laid out: what moves on its way in is there already.
qreal placeInWindow(const QQuickItem& item)
{
    qreal place = 0;
    for (const auto* around = &item; around; around = around->parentItem())
        place += around->y();
    return place;
}

qreal numberOf(const QObject& object, const char* property)
{
    return object.property(property).toReal();
}

bool isThere(const QQuickItem* item) { return item && item->window() && item->isVisible(); }

/// The rows below and above one make room for it by themselves: they change places when rows come
/// or go. A header only grows.
QQuickItem* rowIn(const QQuickItem& flickable, QQuickItem* part)
{
    const bool isHeader = flickable.property("headerItem").value<QQuickItem*>() == part;
    return flickable.inherits("QQuickItemView") && !isHeader ? part : nullptr;
}

bool isAtBeginning(const QQuickItem& flickable, qreal position)
{
    return position <= numberOf(flickable, "originY") - numberOf(flickable, "topMargin") + 1;
}

qreal headerHeightOf(const QQuickItem& flickable)
{
    const auto* header = flickable.property("headerItem").value<QQuickItem*>();
    return header ? header->height() : 0;
}

}

SteadyPlace::SteadyPlace(QObject* parent)
    : QObject(parent)
{
    qGuiApp->installEventFilter(this);
    connect(qGuiApp, &QGuiApplication::focusObjectChanged, this,
        [this](QObject* focused) { m_next = qobject_cast<QQuickItem*>(focused); });
}

bool SteadyPlace::eventFilter(QObject* receiver, QEvent* event)
{
    const auto* window = qobject_cast<QQuickWindow*>(receiver);
    if (!window)
        return false;
    if (event->type() == QEvent::MouseButtonRelease)
        follow(window->mouseGrabberItem());
    // What the keyboard has just been led to may not be laid out yet: it is followed once it is.
    else if (event->type() == QEvent::KeyPress && !(m_next && m_painting))
        followFocus(window->activeFocusItem());
    else if (event->type() == QEvent::Resize)
        letGo();
    return false;
}

void SteadyPlace::letGo()
{
    if (m_popup)
        m_popup->setProperty("held", 0);
    follow(nullptr);
}

void SteadyPlace::followFocus(QQuickItem* focused)
{
    if (isThere(focused) && focused->activeFocusOnTab())
        follow(focused);
}

void SteadyPlace::follow(QQuickItem* pressed)
{
    disconnect(m_painting);
    m_parts.clear();
    m_views.clear();
    m_popup.clear();
    if (!isThere(pressed))
        return;
    for (auto* item = pressed; item; item = item->parentItem()) {
        m_parts.append({ item });
        // Between them lies what holds the content.
        if (m_parts.size() > 2 && item->inherits("QQuickFlickable"))
            m_views.append(View { item, rowIn(*item, m_parts.at(m_parts.size() - 3).item) });
    }
    m_popup = popupOf(*pressed);
    m_sincePress.start();
    measure();
    m_painting
        = connect(pressed->window(), &QQuickWindow::afterAnimating, this, &SteadyPlace::hold);
}

void SteadyPlace::hold()
{
    if (!isMeantToMove()) {
        // From the inside: a list that is pushed along with the press scrolls nothing itself.
        for (const auto& view : m_views)
            holdIn(view);
        const qreal rest = shift();
        if (std::abs(rest) >= 1 && m_popup)
            m_popup->setProperty("held", numberOf(*m_popup, "held") - rest);
    }
    measure();
    if (isThere(m_next))
        followFocus(std::exchange(m_next, nullptr));
}

void SteadyPlace::holdIn(const View& view) const
{
    auto& flickable = *view.flickable;
    const qreal way = shift() - (placeInWindow(flickable) - view.place);
    const bool wouldHideNews
        = m_sincePress.hasExpired(atOnceMilliseconds) && isAtBeginning(flickable, view.position);
    if (std::abs(way) >= 1 && !wouldHideNews)
        scrollDown(flickable, way);
}

bool SteadyPlace::isMeantToMove() const
{
    if (m_popup && !m_popup->property("opened").toBool())
        return true;
    return givesWay() || std::ranges::any_of(m_views, [](const View& view) {
        return !isThere(view.flickable)
            || (view.row && std::abs(view.row->y() - view.rowPlace) > 0.5) || isScrolled(view);
    });
}

/// By the user, or by the page. A list also scrolls by itself when its header changes.
bool SteadyPlace::isScrolled(const View& view)
{
    return view.flickable->property("moving").toBool()
        || (std::abs(numberOf(*view.flickable, "contentY") - view.position) > 0.5
            && headerHeightOf(*view.flickable) == view.headerHeight);
}

/// "Show more" makes room for what it has brought, by itself or with a frame of its own.
bool SteadyPlace::givesWay() const
{
    for (const auto& part : m_parts) {
        if (!isThere(part.item))
            continue;
        if (std::abs(part.item->y() - part.ownPlace) > 0.5)
            return true;
        if (!part.item->parentItem() || part.item->parentItem()->childItems().size() > 1)
            break;
    }
    return false;
}

qreal SteadyPlace::shift() const
{
    const auto part
        = std::ranges::find_if(m_parts, [](const Part& part) { return isThere(part.item); });
    return part == m_parts.end() ? 0 : placeInWindow(*part->item) - part->place;
}

void SteadyPlace::measure()
{
    m_parts.removeIf([](const Part& part) { return !isThere(part.item); });
    m_views.removeIf([](const View& view) { return !isThere(view.flickable); });
    for (auto& part : m_parts) {
        part.place = placeInWindow(*part.item);
        part.ownPlace = part.item->y();
    }
    for (auto& view : m_views) {
        view.place = placeInWindow(*view.flickable);
        view.position = numberOf(*view.flickable, "contentY");
        view.headerHeight = headerHeightOf(*view.flickable);
        view.rowPlace = view.row ? view.row->y() : 0;
    }
}

}

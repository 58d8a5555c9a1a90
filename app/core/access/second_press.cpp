#include "core/access/second_press.h"

#include "core/access/accessible.h"
#include "core/access/keys.h"
#include "core/access/popups.h"
#include "core/access/step_keyboard.h"

#include <QGuiApplication>
#include <QQuickWindow>
#include <QStyleHints>

namespace palindorvex {

namespace {

/// What it says of itself, and of what the next press would do.
QVariantList meaningOf(const QQuickItem& control)
{
    return { control.property("text"), control.property("checked"),
        accessible(control, "checked") };
}

}

SecondPress::SecondPress(QObject* parent)
    : QObject(parent)
{
    qGuiApp->installEventFilter(this);
}

bool SecondPress::eventFilter(QObject* receiver, QEvent* event)
{
    const auto* window = qobject_cast<QQuickWindow*>(receiver);
    if (!window)
        return false;
    switch (event->type()) {
    case QEvent::MouseButtonPress: {
        const auto& press = static_cast<const QMouseEvent&>(*event);
        m_isHeldBack
            = isSecond(press) && (hasGone(*window, press.scenePosition()) || meansAnother());
        if (!m_isHeldBack)
            m_popup = topPopup(*window);
        return m_isHeldBack;
    }
    case QEvent::MouseButtonDblClick:
        return m_isHeldBack;
    case QEvent::MouseButtonRelease:
        if (std::exchange(m_isHeldBack, false)) {
            // Somebody impatient goes on. What lies there now is no more meant by the third press
            // than by the second; what has stayed hears them again after a while.
            const auto& release = static_cast<const QMouseEvent&>(*event);
            if (hasGone(*window, release.scenePosition()))
                m_time = release.timestamp();
            return true;
        }
        remember(*window, static_cast<const QMouseEvent&>(*event));
        return false;
    case QEvent::ShortcutOverride:
    case QEvent::KeyPress:
        return onKey(*window, static_cast<QKeyEvent&>(*event));
    default:
        return false;
    }
}

/// Each press is announced before it comes, to find out whether it is a shortcut.
bool SecondPress::onKey(const QQuickWindow& window, QKeyEvent& key)
{
    const bool isAnnounced = key.type() == QEvent::ShortcutOverride;
    if (isAnnounced)
        m_isKeyHeldBack = isSecondEnter(window, key);
    rememberKey(window, key);
    const bool isTaken = isAnnounced ? m_isKeyHeldBack : std::exchange(m_isKeyHeldBack, false);
    if (isTaken)
        key.accept();
    return isTaken;
}

void SecondPress::remember(const QQuickWindow& window, const QMouseEvent& release)
{
    m_pressed = window.mouseGrabberItem();
    m_hasPressed = m_pressed && release.button() == Qt::LeftButton;
    m_meaning = m_pressed ? meaningOf(*m_pressed) : QVariantList();
    m_place = release.scenePosition();
    m_time = release.timestamp();
}

bool SecondPress::isSecond(const QMouseEvent& press) const
{
    const auto& hints = *QGuiApplication::styleHints();
    const auto way = (press.scenePosition() - m_place).toPoint();
    return m_hasPressed && press.button() == Qt::LeftButton
        && press.timestamp() - m_time < quint64(hints.mouseDoubleClickInterval())
        && way.manhattanLength() <= 2 * hints.mouseDoubleClickDistance();
}

bool SecondPress::hasGone(const QQuickWindow& window, QPointF place) const
{
    if (!m_pressed || !m_pressed->isVisible() || !m_pressed->isEnabled()
        || !m_pressed->contains(m_pressed->mapFromScene(place)))
        return true;
    // One that is closing can still be seen, and pressed.
    const auto* popup = popupOf(*m_pressed);
    return topPopup(window) != m_popup || (popup && !popup->property("opened").toBool());
}

bool SecondPress::meansAnother() const
{
    return meaningOf(*m_pressed) != m_meaning || m_pressed->property("leadsOn").toBool();
}

bool SecondPress::isSecondEnter(const QQuickWindow& window, const QKeyEvent& press) const
{
    const auto* step = StepKeyboard::around(window.activeFocusItem());
    const bool endsRun = step && step->endsRun() && step != m_keyStep;
    const auto interval = quint64(QGuiApplication::styleHints()->mouseDoubleClickInterval());
    const bool isRepeated = press.isAutoRepeat() || press.timestamp() - m_keyTime < interval;
    const bool isClosed
        = m_wasInPopup && (!m_keyPopup || !m_keyPopup->property("visible").toBool());
    return isEnter(press) && press.keyCombination().toCombined() == m_key && isRepeated
        && (isClosed || endsRun);
}

void SecondPress::rememberKey(const QQuickWindow& window, const QKeyEvent& press)
{
    if (press.isAutoRepeat() || isModifier(press))
        return;
    m_keyTime = press.timestamp();
    if (m_isKeyHeldBack)
        return;
    auto* pressed = window.activeFocusItem();
    m_keyPopup = pressed ? popupOf(*pressed) : nullptr;
    m_wasInPopup = m_keyPopup;
    m_keyStep = StepKeyboard::around(pressed);
    m_key = press.keyCombination().toCombined();
}

}

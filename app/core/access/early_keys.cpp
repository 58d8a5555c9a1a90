#include "core/access/early_keys.h"

#include "core/access/accessible.h"
#include "core/access/keys.h"
#include "core/pages/making.h"

#include <QGuiApplication>
#include <QQuickWindow>
#include <qpa/qwindowsysteminterface.h>

namespace palindorvex {

namespace {

constexpr int lookMilliseconds = 5;

/// Whether the item is, or stands in, a Loader that is still at work. Such an item can have the
/// keyboard already.
bool isHalfMade(const QQuickItem* item)
{
    return item && (isLoading(*item) || isHalfMade(item->parentItem()));
}

}

void EarlyKeys::componentComplete()
{
    QQuickItem::componentComplete();
    connect(parentItem(), &QQuickItem::activeFocusChanged, this, &EarlyKeys::followPage);
    followPage();
}

void EarlyKeys::followPage()
{
    m_window = parentItem()->hasActiveFocus() ? window() : nullptr;
    if (m_window) {
        // Qt asks the event filter that was installed last first: EarlyKeys sees each key before
        // Keyboard acts on it.
        qGuiApp->installEventFilter(this);
    } else {
        qGuiApp->removeEventFilter(this);
        m_keys.clear();
    }
}

bool EarlyKeys::eventFilter(QObject* receiver, QEvent* event)
{
    const bool isKey = event->type() == QEvent::ShortcutOverride
        || event->type() == QEvent::KeyPress || event->type() == QEvent::KeyRelease;
    if (!isKey || receiver != m_window || m_isHandingOn
        || !keeps(static_cast<const QKeyEvent&>(*event)))
        return false;
    event->accept();
    // Qt announces each press by a ShortcutOverride, to find out whether it is a shortcut. Only the
    // press itself is kept.
    if (event->type() != QEvent::ShortcutOverride) {
        m_keys.append(std::shared_ptr<QKeyEvent>(static_cast<QKeyEvent*>(event->clone())));
        m_looks.start(lookMilliseconds, this);
    }
    return true;
}

/// Whether the key waits until the page is finished. The first one to wait is a key that types
/// text; those after it wait too, to keep their order. Escape and "back" never wait, since they are
/// for what is in sight.
bool EarlyKeys::keeps(const QKeyEvent& key) const
{
    if (isBack(key) || key.key() == Qt::Key_Escape)
        return false;
    return !m_keys.isEmpty()
        || (key.type() != QEvent::KeyRelease && typesText(key) && isPageUnfinished());
}

bool EarlyKeys::isPageUnfinished() const
{
    const auto* focused = m_window->activeFocusItem();
    const bool isControl = isText(focused) || focused->inherits("QQuickAbstractButton");
    return isHalfMade(focused) || (!isControl && !isWhole(*parentItem()));
}

/// Hands on one key at a time: the page hears only in the next turn of the event loop what the key
/// before it has changed.
void EarlyKeys::timerEvent(QTimerEvent*)
{
    if (m_keys.isEmpty())
        m_looks.stop();
    else if (!isPageUnfinished())
        handOn(*m_keys.takeFirst());
}

void EarlyKeys::handOn(const QKeyEvent& key)
{
    // A space that was typed for a text must not press a button.
    if (typesText(key) && !isText(m_window->activeFocusItem()))
        return;
    m_isHandingOn = true;
    QWindowSystemInterface::handleKeyEvent<QWindowSystemInterface::SynchronousDelivery>(m_window,
        key.timestamp(), key.type(), key.key(), key.modifiers(), key.text(), key.isAutoRepeat(),
        ushort(key.count()));
    m_isHandingOn = false;
}

}

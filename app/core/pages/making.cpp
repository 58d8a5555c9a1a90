#include "core/pages/making.h"

#include "core/design/skeleton.h"

#include <QQmlEngine>
#include <QQmlIncubationController>

#include <algorithm>

namespace palindorvex {

namespace {

constexpr int lookMilliseconds = 2;
/// How long items are made in one go. This leaves each frame the time to be painted.
constexpr int makingMilliseconds = 8;
/// After this time without anything new, people want to see that something happens.
constexpr int patienceMilliseconds = 200;

}

bool isLoading(const QQuickItem& item)
{
    constexpr int loading = 2;
    return item.inherits("QQuickLoader") && item.property("status").toInt() == loading;
}

bool isWhole(const QQuickItem& item)
{
    // A Loader counts even when it is invisible: some are hidden just while they load.
    if (isLoading(item))
        return false;
    return !item.isVisible()
        || (!qobject_cast<const Skeleton*>(&item)
            && std::ranges::all_of(
                item.childItems(), [](const auto* child) { return isWhole(*child); }));
}

void Making::setItem(QQuickItem* item)
{
    m_item = item;
    m_sinceMade.invalidate();
    if (item)
        m_looks.start(lookMilliseconds, this);
    else
        m_looks.stop();
    m_isWhole = false;
    if (std::exchange(m_isReady, false))
        Q_EMIT readyChanged();
    Q_EMIT itemChanged();
}

void Making::timerEvent(QTimerEvent*)
{
    // The timer may come once more after the page has been left, when it has no engine any more.
    const auto* engine = qmlEngine(this);
    if (!engine)
        return m_looks.stop();
    auto* maker = engine->incubationController();
    if (maker)
        maker->incubateFor(makingMilliseconds);
    // To look through all items takes time, too, so this waits until nothing is being made any
    // more. What was made just now may have set another item, or none.
    if (maker && maker->incubatingObjectCount() > 0)
        m_sinceMade.invalidate();
    else if (m_item && m_looks.isActive())
        look();
}

void Making::look()
{
    if (isLoading(*m_item))
        return;
    if (!m_sinceMade.isValid())
        m_sinceMade.start();
    m_isWhole = palindorvex::isWhole(*m_item);
    if (!m_isWhole && !m_sinceMade.hasExpired(patienceMilliseconds))
        return;
    m_looks.stop();
    m_isReady = true;
    Q_EMIT readyChanged();
}

}

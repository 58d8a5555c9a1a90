#include "features/platform_kit/chats/chat_pages.h"

#include "core/design/theme.h"
#include "core/text/digits.h"
#include "core/text/text.h"

#include <QPropertyAnimation>
#include <QQuickWindow>

namespace palindorvex::platform_kit {

namespace {

/// Scrolls the view so that the list begins a little below the view's upper edge.
void scrollTo(QQuickItem& view, const QQuickItem& list)
{
    const auto* content = view.property("contentItem").value<QQuickItem*>();
    const auto value = [&](const char* name) { return view.property(name).toReal(); };
    const auto first = value("originY") - value("topMargin");
    const auto last
        = value("originY") + value("contentHeight") + value("bottomMargin") - view.height();
    const auto beginning = list.mapToItem(content, { 0, 0 }).y();
    // The beginning is in sight already. Scrolling would move the buttons above the list away from
    // under the user's next press.
    if (beginning >= value("contentY") && beginning < value("contentY") + 0.8 * view.height())
        return;
    const auto wanted = beginning - 0.08 * view.height();
    auto* scrolling = new QPropertyAnimation(&view, "contentY", &view);
    scrolling->setDuration(Container::current().read(themeProvider)->duration(200));
    scrolling->setEasingCurve(QEasingCurve::OutCubic);
    scrolling->setEndValue(std::clamp(wanted, first, std::max(first, last)));
    scrolling->start(QAbstractAnimation::DeleteWhenStopped);
}

}

ChatPages::ChatPages(QObject* parent)
    : QSortFilterProxyModel(parent)
{
}

void ChatPages::setSourceModel(QAbstractItemModel* source)
{
    if (auto* former = sourceModel())
        former->disconnect(this);
    QSortFilterProxyModel::setSourceModel(source);
    if (source) {
        connect(source, &QAbstractItemModel::rowsInserted, this, &ChatPages::follow);
        connect(source, &QAbstractItemModel::rowsRemoved, this, &ChatPages::follow);
        connect(source, &QAbstractItemModel::rowsMoved, this, &ChatPages::follow);
        connect(source, &QAbstractItemModel::modelReset, this, &ChatPages::follow);
    }
    follow();
}

void ChatPages::setResetKey(const QVariant& key)
{
    if (std::exchange(m_resetKey, key) == key)
        return;
    m_page = 0;
    follow();
}

void ChatPages::setReady(int rows)
{
    m_ready = rows;
    follow();
}

void ChatPages::follow()
{
    m_page = std::min(m_page, lastPage());
    invalidateFilter();
    Q_EMIT changed();
}

bool ChatPages::turnTo(int page)
{
    if (page == m_page || page < 0 || page > lastPage())
        return false;
    m_page = page;
    follow();
    return true;
}

QString ChatPages::range() const
{
    const auto number = [](int value) { return localizedDigits(value); };
    const auto from = number(m_page * size + 1);
    const auto to = number(std::min((m_page + 1) * size, count()));
    const auto all = number(count());
    return text("نمایش " + from + " تا " + to + " از " + all + " مورد",
        "Showing " + from + "–" + to + " of " + all + " items");
}

void ChatPages::showBeginning(QQuickItem* list)
{
    const auto show = [list] {
        for (auto* around = list->parentItem(); around; around = around->parentItem()) {
            if (around->inherits("QQuickFlickable"))
                scrollTo(*around, *list);
        }
    };
    connect(list->window(), &QQuickWindow::afterAnimating, list, show, Qt::SingleShotConnection);
    list->window()->update();
}

}

/*
 * Loads notifications page by page into a list of rows, filters them by unread and marks them as
 * read. The rows come from the service through load, but the unread count comes from the account's
 * state, so the wording follows the account and not the rows at hand. The same class serves the
 * full page and the short preview; the row maker and the optional maximum tell them apart.
 */
#include "features/notifications/notifications_controller.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/notifications/notification_kind.h"

namespace palindorvex::notifications {

using namespace std::chrono_literals;

NotificationsController::NotificationsController(
    Container& container, MakeRow makeRow, std::optional<qsizetype> most)
    : m_account(container.read(account::baseControllerProvider))
    , m_service(container.read(account::baseServiceProvider))
    , m_most(most)
    , m_list(
          this, &account::IndexNotification::id, [this](int page) { return load(page); }, makeRow,
          most ? Paging::Turning : Paging::Endless)
{
    // Applies the filter to rows already held too, so one that has just been read drops out of the
    // unread list.
    m_list.setListed([this](const auto& shown) { return !m_unreadOnly || !shown.isRead; });
    connect(m_account.get(), &Controller::changed, this, &Controller::changed);
    connect(&m_minute, &QTimer::timeout, this, [this] { m_list.renew(); });
    m_minute.start(1min);
}

void NotificationsController::onDispose()
{
    disconnect(m_account.get(), nullptr, this, nullptr);
    m_minute.stop();
}

QCoro::Task<NotificationsController::List> NotificationsController::load(int page)
{
    auto answer = co_await m_service->notifications(page, m_unreadOnly);
    // A failed answer goes on to the list as it is, and the notifications don't count as seen.
    if (!answer || !answer->status)
        co_return answer;
    m_account->seeNotifications();
    auto& notifications = answer->data.data;
    // Only ever shortens: with a maximum of 6, a page of 10 is cut to 6 and a page of 4 stays.
    // Without a maximum the size is its own bound.
    notifications.resize(std::min(notifications.size(), m_most.value_or(notifications.size())));
    co_return answer;
}

QString NotificationsController::summary() const
{
    if (unreadCount() > 0)
        return text("%1 اعلان خوانده‌نشده", "%1 unread")
            .arg(localizedDigits(unreadCount()));
    // A count of 0 alone doesn't prove that all is read, as it may not have arrived; so this waits
    // until the list has loaded.
    return m_list.loading().isLoaded ? text("همه رو خوندی", "You're all caught up") : QString();
}

QString NotificationsController::unreadLabel() const
{
    const auto label = text("خوانده‌نشده", "Unread");
    return unreadCount() > 0 ? label + " (" + localizedDigits(unreadCount()) + ")" : label;
}

QString NotificationsController::badge() const
{
    if (unreadCount() < 1)
        return {};
    return unreadCount() < 100 ? localizedDigits(unreadCount()) : "+۹۹";
}

QString NotificationsController::bellLabel() const
{
    if (unreadCount() < 1)
        return text("اعلان‌ها", "Notifications");
    return text("اعلان‌ها، %1 خوانده‌نشده", "Notifications, %1 unread")
        .arg(localizedDigits(unreadCount()));
}

void NotificationsController::setUnreadOnly(bool unreadOnly)
{
    // The new filter is stored before the restart, because load reads it when it asks for a page.
    if (std::exchange(m_unreadOnly, unreadOnly) != unreadOnly)
        m_list.restart();
}

bool NotificationsController::open(qint64 id)
{
    const auto place = m_list.placeOf(id);
    if (place < 0)
        return false;
    // A copy, since read changes the list before the notification is opened.
    const auto notification = m_list.rows()[place];
    if (!notification.isRead)
        read(id);
    return openNotification(notification);
}

// The row changes at once and the account is told afterwards, so the user doesn't wait for the
// answer. The action lives until that call has ended.
QCoro::Task<> NotificationsController::read(qint64 id)
{
    Action action(this, "read:" + QString::number(id));
    m_list.change(action, id, [](auto& notification) { notification.isRead = true; });
    co_await m_account->markAsRead(id);
}

QCoro::Task<> NotificationsController::readAll()
{
    Action action(this, "readAll");
    m_list.changeAll(action, [](auto& notification) { notification.isRead = true; });
    co_await m_account->markAllAsRead();
}

const Provider<NotificationsController> notificationsControllerProvider {
    "notificationsControllerProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<NotificationsController>(container, fullRow);
    }
};

const Provider<NotificationsController> notificationsBellProvider { "notificationsBellProvider",
    Lifetime::Own, [](Container& container) {
        // The maximum of 6 also switches the list from endless paging to turning pages.
        return std::make_shared<NotificationsController>(container, previewRow, 6);
    } };

}

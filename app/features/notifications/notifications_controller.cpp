#include "features/notifications/notifications_controller.h"

#include "core/design/toasts.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/notifications/notification_kind.h"

#include <algorithm>
#include <limits>

namespace palindorvex::notifications {

using namespace std::chrono_literals;

namespace {

constexpr qsizetype previewed = 6;

}

QVariant NotificationRows::data(const QModelIndex& index, int role) const
{
    return role == RowRole ? QVariant::fromValue(row(index.row())) : QVariant();
}

void NotificationRows::update(const QList<account::IndexNotification>& notifications)
{
    RowModel::update(notifications);
    // Its age and its neighbour change a row too.
    if (rowCount() > 0)
        Q_EMIT dataChanged(index(0), index(rowCount() - 1), { RowRole });
}

NotificationsController::NotificationsController(
    Container& container, NotificationRows::MakeRow makeRow, qsizetype most)
    : m_account(container.read(account::baseControllerProvider))
    , m_rows(makeRow)
    , m_most(most)
{
    connect(m_account.get(), &Controller::changed, this, &NotificationsController::update);
    connect(&m_minute, &QTimer::timeout, this, &NotificationsController::update);
    m_minute.start(1min);
    update();
    load();
}

void NotificationsController::onDispose()
{
    disconnect(m_account.get(), nullptr, this, nullptr);
    m_minute.stop();
}

void NotificationsController::update()
{
    const auto& notifications = m_account->state().notifications;
    m_rows.update(notifications.size() > m_most ? notifications.first(m_most) : notifications);
    touch();
}

NotificationsController::View NotificationsController::view() const
{
    if (m_rows.rowCount() > 0)
        return List;
    if (isLoading())
        return Loading;
    if (m_account->state().hasNotificationsFailed)
        return Failed;
    return m_unreadOnly ? NothingUnread : Empty;
}

QString NotificationsController::summary() const
{
    if (unreadCount() > 0)
        return text("%1 اعلان خوانده‌نشده", "%1 unread")
            .arg(localizedDigits(unreadCount()));
    return view() == Loading ? QString() : text("همه رو خوندی", "You're all caught up");
}

QString NotificationsController::unreadLabel() const
{
    const auto label = text("خوانده‌نشده", "Unread");
    return unreadCount() > 0 ? label + " (" + localizedDigits(unreadCount()) + ")" : label;
}

bool NotificationsController::hasMore() const
{
    return m_account->state().currentPage < m_account->state().lastPage;
}

void NotificationsController::setUnreadOnly(bool unreadOnly)
{
    if (std::exchange(m_unreadOnly, unreadOnly) != unreadOnly)
        retry();
}

void NotificationsController::load() { m_account->notifications(false, 1, m_unreadOnly); }

void NotificationsController::retry() { m_account->notifications(true, 1, m_unreadOnly); }

void NotificationsController::loadMore()
{
    if (!isLoading() && hasMore())
        m_account->notifications(false, m_account->state().currentPage + 1, m_unreadOnly);
}

void NotificationsController::markAllAsRead() { m_account->markAllAsRead(); }

void NotificationsController::open(int id)
{
    const auto& shown = m_rows.rows();
    const auto opened = std::ranges::find(shown, id, &account::IndexNotification::id);
    const bool hasButton = opened != shown.end() && !notifActionLabel(*opened).isEmpty();
    if (!openNotification(*m_account, id) && hasButton)
        failedDialog(text("این لینک باز نشد.", "This link could not be opened."));
}

const Provider<NotificationsController> notificationsControllerProvider {
    "notificationsControllerProvider", Lifetime::Watched,
    [](Container& container) {
        return std::make_shared<NotificationsController>(
            container, fullRow, std::numeric_limits<qsizetype>::max());
    }
};

const Provider<NotificationsController> notificationsPreviewProvider {
    "notificationsPreviewProvider", Lifetime::Watched,
    [](Container& container) {
        return std::make_shared<NotificationsController>(container, previewRow, previewed);
    }
};

}

/*
 * Follows the account's unread count and words it for the bell, as a short badge and as a full
 * label. The count is copied from the account's state, and the bell reports a change only when
 * that number moves.
 */
#include "features/notifications/notifications_bell.h"

#include "core/router/router.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/notifications/notification_kind.h"

namespace palindorvex::notifications {

// The count is read through m_account, which is declared first and so already set; the parameter
// is empty after the move.
NotificationsBell::NotificationsBell(std::shared_ptr<account::BaseController> account)
    : m_account(std::move(account))
    , m_count(m_account->state().notificationsCount)
{
    connect(m_account.get(), &Controller::changed, this, [this] {
        const int count = m_account->state().notificationsCount;
        // The account also changes for other reasons, which shouldn't refresh the bell.
        if (std::exchange(m_count, count) != count)
            touch();
    });
}

QString NotificationsBell::badge() const
{
    if (m_count < 1)
        return {};
    // 99 is still written out; from 100 on the badge stays at its cap, while the label gives the
    // exact number.
    return m_count < 100 ? localizedDigits(m_count) : "+۹۹";
}

QString NotificationsBell::label() const
{
    if (m_count < 1)
        return text("اعلان‌ها", "Notifications");
    return text("اعلان‌ها، %1 خوانده‌نشده", "Notifications, %1 unread")
        .arg(localizedDigits(m_count));
}

void NotificationsBell::open(int id)
{
    if (!openNotification(*m_account, id))
        Container::current().read(goRouterProvider)->goNamed("notifications");
}

const Provider<NotificationsBell> notificationsBellProvider { "notificationsBellProvider",
    Lifetime::Watched, [](Container& container) {
        return std::make_shared<NotificationsBell>(container.read(account::baseControllerProvider));
    } };

}

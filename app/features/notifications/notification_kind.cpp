/*
 * Works out from a notification's action and payload what it is about, how its kind, button and
 * time are worded, and what opening it does. The screen named in the payload is the key to most of
 * this: it is first matched against the messengers, then against fixed tables of screens.
 * Notifications that open an address take a separate path, both for the label and for the opening.
 * The functions keep no state apart from their constant tables.
 */
#include "features/notifications/notification_kind.h"

#include "core/design/messengers.h"
#include "core/push/notification_navigator.h"
#include "core/router/router.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/platform_data/platform_config.h"

#include <QHash>

namespace palindorvex::notifications {

namespace {

// A missing key and a value that isn't a string both give an empty text, so callers have one case
// to check.
QString payloadText(const account::IndexNotification& notification, std::string_view key)
{
    const auto* value = find(notification.actionPayload, key);
    return value && value->is_string() ? toQString(value->get_string()) : QString();
}

// The payload's screen counts only for the "open_screen" action; with any other action it is
// ignored.
QString screenOf(const account::IndexNotification& notification)
{
    return notification.actionType == "open_screen" ? payloadText(notification, "screen")
                                                    : QString();
}

// The address in the payload wins over the notification's own link, which is used only when the
// payload has none.
QString addressOf(const account::IndexNotification& notification)
{
    const auto address = payloadText(notification, "url");
    return address.isEmpty() ? notification.link : address;
}

QString screenActionLabel(const QString& screen)
{
    static const QHash<QString, std::pair<const char*, const char*>> labels {
        { "message", { "دیدن پیام", "View message" } },
        { "messages", { "دیدن پیام‌ها", "View messages" } },
        { "scheduled-messages", { "دیدن زمان‌بندی‌ها", "View scheduled" } },
        { "platforms", { "دیدن پیام‌رسان‌ها", "View messengers" } },
        { "autosend", { "دیدن ارسال خودکار", "View auto-send" } },
        { "ticket", { "دیدن تیکت", "View ticket" } },
        { "tickets", { "دیدن تیکت‌ها", "View tickets" } },
    };
    // A screen that isn't in the table still gets a button, with the general label.
    const auto [persian, english] = labels.value(screen, { "باز کن", "Open" });
    return text(persian, english);
}

}

QString notifPlatform(const account::IndexNotification& notification)
{
    return platform::platformConfig(screenOf(notification)).name;
}

NotifKind notifKindOf(const account::IndexNotification& notification)
{
    static const QHash<QString, NotifKind> kinds {
        { "platforms", NotifKind::Messenger },
        { "message", NotifKind::Delivery },
        { "messages", NotifKind::Delivery },
        { "scheduled-messages", NotifKind::Delivery },
        { "send", NotifKind::Delivery },
        { "autosend", NotifKind::Autosend },
        { "ticket", NotifKind::Support },
        { "tickets", NotifKind::Support },
    };
    // The messenger is checked before the table, because a messenger's screen has no entry there
    // and would otherwise fall to the general kind.
    if (!notifPlatform(notification).isEmpty())
        return NotifKind::Messenger;
    const auto other
        = notification.status == "public" ? NotifKind::Announcement : NotifKind::General;
    // The status matters only for a screen without an entry, or for no screen at all: a public
    // notification about "tickets" is still Support.
    return kinds.value(screenOf(notification), other);
}

QString notifLabel(NotifKind kind)
{
    // Without a default case the compiler can warn when a new kind is left out; General leaves the
    // switch for the return below.
    switch (kind) {
    case NotifKind::Delivery:
        return text("ارسال پیام", "Sending");
    case NotifKind::Messenger:
        return text("پیام‌رسان‌ها", "Messengers");
    case NotifKind::Autosend:
        return text("ارسال خودکار", "Auto-send");
    case NotifKind::Support:
        return text("پشتیبانی", "Support");
    case NotifKind::Announcement:
        return text("اطلاعیه", "Announcement");
    case NotifKind::General:
        break;
    }
    return text("اعلان", "Notification");
}

QString notifIcon(NotifKind kind)
{
    switch (kind) {
    case NotifKind::Delivery:
        return "send";
    case NotifKind::Messenger:
        return "plug";
    case NotifKind::Autosend:
        return "autorenew_rounded";
    case NotifKind::Support:
        return "lifeBuoy";
    case NotifKind::Announcement:
        return "campaign_outlined";
    case NotifKind::General:
        break;
    }
    return "bell";
}

// Follows the same order as openNotification, address before screen, so that the label matches
// what the button does. Keep the two in step.
QString notifActionLabel(const account::IndexNotification& notification)
{
    if (notification.actionType == "open_url")
        return addressOf(notification).isEmpty() ? QString() : text("باز کردن لینک", "Open link");
    if (const auto platform = notifPlatform(notification); !platform.isEmpty())
        return text("رفتن به %1", "Open %1").arg(getPlatformName(platform));
    const auto screen = screenOf(notification);
    return screen.isEmpty() ? QString() : screenActionLabel(screen);
}

// `now` should be in local time, since its date is compared with the local date of `time`.
QString notifTimeLabel(const QDateTime& time, bool withDay, const QDateTime& now)
{
    const auto local = time.toLocalTime();
    const qint64 minutes = local.secsTo(now) / 60;
    // The calendar day decides, not the distance: 23:59 seen at 00:01 gets its clock time, though
    // only 2 minutes have passed. A time in the future also ends here; 30 seconds ahead would
    // otherwise divide to 0 minutes and read "Just now".
    if (local.date() != now.date() || local > now)
        return withDay ? relativeDayLabel(local) + text("، ", ", ") + clockLabel(local)
                       : clockLabel(local);
    if (minutes < 1)
        return text("همین الان", "Just now");
    if (minutes < 60)
        return text("%1 دقیقه پیش", "%1 min ago").arg(localizedDigits(minutes));
    // Whole hours, rounded down: 130 minutes give "2 h ago".
    return text("%1 ساعت پیش", "%1 h ago").arg(localizedDigits(minutes / 60));
}

bool openNotification(const account::IndexNotification& notification)
{
    if (notification.actionType == "open_url")
        return NotificationNavigator::openUrl(addressOf(notification));
    const auto screen = screenOf(notification);
    if (screen.isEmpty())
        return false;
    NotificationNavigator::navigateToScreen(*Container::current().read(goRouterProvider), screen,
        valueOf(notification.actionPayload, "params"));
    return true;
}

}

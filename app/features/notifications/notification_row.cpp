/*
 * Builds the row that a list shows for one notification, putting the kind, label, time and action
 * from the notification helpers next to its own text. Both lists share rowOf and differ only in
 * where the day goes: the full page sets it as a heading between rows, the preview puts it into
 * the time. The time is worded against the current moment, so a row grows stale and has to be
 * rebuilt.
 */
#include "features/notifications/notification_row.h"

#include "core/design/color_scheme.h"
#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/notifications/notification_kind.h"

namespace palindorvex::notifications {

namespace {

constexpr int foldedLength = 220;

// The scheme must be the very object that ColorScheme gives, since dark is told by its address; a
// copy of the dark scheme would count as light.
QColor accentOf(NotifKind kind, const ColorScheme& scheme)
{
    const bool isDark = &scheme == &ColorScheme::dark();
    switch (kind) {
    case NotifKind::Delivery:
    case NotifKind::Autosend:
        return scheme.primary;
    case NotifKind::Messenger:
        return scheme.tertiary;
    case NotifKind::Support:
        return "#11C68A";
    case NotifKind::Announcement:
        return isDark ? "#F59E0B" : "#B45309";
    case NotifKind::General:
        break;
    }
    return scheme.onSurfaceVariant;
}

NotificationRow rowOf(const account::IndexNotification& notification, bool withDay)
{
    const auto kind = notifKindOf(notification);
    const auto platform = notifPlatform(notification);
    const bool isUnread = !notification.isRead;
    NotificationRow row {
        .id = notification.id,
        .isUnread = isUnread,
        .messenger = platform,
        .label = platform.isEmpty() ? notifLabel(kind) : getPlatformName(platform),
        .icon = notifIcon(kind),
        .lightAccent = accentOf(kind, ColorScheme::light()),
        .darkAccent = accentOf(kind, ColorScheme::dark()),
        .time = notifTimeLabel(notification.createdAt, withDay),
        .title = notification.title,
        .body = notification.body.trimmed(),
        .picture = notification.path,
        .action = notifActionLabel(notification),
        .actionIcon
        = notification.actionType == "open_url" ? "open_in_new_rounded" : "arrow_forward_rounded",
    };
    // Measured after trimming, so blank space around the body doesn't count. A body of exactly 220
    // isn't long yet.
    row.isLong = row.body.size() > foldedLength;
    row.spoken = QStringList { row.label, row.title, row.time }.join("، ");
    if (isUnread)
        row.spoken.prepend(text("خوانده‌نشده، ", "Unread، "));
    return row;
}

}

NotificationRow fullRow(const QList<account::IndexNotification>& notifications, qsizetype place)
{
    const auto dayOf
        = [&](qsizetype place) { return notifications[place].createdAt.toLocalTime().date(); };
    auto row = rowOf(notifications[place], false);
    // Only the row just before is compared, so the list must be ordered by time. For today, today,
    // yesterday, the headings fall on places 0 and 2.
    if (place == 0 || dayOf(place) != dayOf(place - 1))
        row.day = relativeDayLabel(notifications[place].createdAt);
    return row;
}

NotificationRow previewRow(const QList<account::IndexNotification>& notifications, qsizetype place)
{
    return rowOf(notifications[place], true);
}

}

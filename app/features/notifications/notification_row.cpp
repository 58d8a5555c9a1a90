#include "features/notifications/notification_row.h"

#include "core/design/color_scheme.h"
#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/notifications/notification_kind.h"

namespace palindorvex::notifications {

namespace {

constexpr int foldedLength = 220;
constexpr int previewedRows = 6;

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

NotificationRow rowOf(const base::IndexNotification& notification, bool withDay)
{
    const auto kind = notifKindOf(notification);
    const auto platform = notifPlatform(notification);
    const bool isUnread = !notification.isRead;
    NotificationRow row {
        .id = notification.id,
        .isUnread = isUnread,
        .label = platform.isEmpty() ? notifLabel(kind) : getPlatformName(platform),
        .icon = platform.isEmpty() ? notifIcon(kind) : getPlatformIcon(platform),
        .isLogo = !platform.isEmpty(),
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
    row.isLong = row.body.size() > foldedLength;
    row.spoken = QStringList { row.label, row.title, row.time }.join("، ");
    if (isUnread)
        row.spoken.prepend(text("خوانده‌نشده، ", "Unread، "));
    return row;
}

}

QList<NotificationRow> fullRows(const QList<base::IndexNotification>& notifications)
{
    QList<NotificationRow> rows;
    QDate day;
    for (const auto& notification : notifications) {
        auto row = rowOf(notification, false);
        const auto created = notification.createdAt.toLocalTime();
        if (std::exchange(day, created.date()) != created.date())
            row.day = relativeDayLabel(created);
        rows.append(row);
    }
    return rows;
}

QList<NotificationRow> previewRows(const QList<base::IndexNotification>& notifications)
{
    QList<NotificationRow> rows;
    for (const auto& notification :
        notifications.first(std::min<qsizetype>(previewedRows, notifications.size())))
        rows.append(rowOf(notification, true));
    return rows;
}

}

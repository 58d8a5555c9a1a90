#pragma once

#include "features/account/notification.h"

namespace palindorvex::notifications {

/// What a notification is about.
enum class NotifKind { Delivery, Messenger, Autosend, Support, Announcement, General };

NotifKind notifKindOf(const account::IndexNotification& notification);
/// The messenger whose page the notification opens; empty when it opens anything else.
QString notifPlatform(const account::IndexNotification& notification);

QString notifLabel(NotifKind kind);
QString notifIcon(NotifKind kind);

/// The label of the notification's button; empty when there is nothing to open.
QString notifActionLabel(const account::IndexNotification& notification);
/// How long ago a notification of today came, or else its time of day, after the day if `withDay`.
QString notifTimeLabel(const QDateTime& time, bool withDay = false,
    const QDateTime& now = QDateTime::currentDateTime());

/// Opens the notification's address or screen. Returns false when it has none, or none that opens.
bool openNotification(const account::IndexNotification& notification);

}

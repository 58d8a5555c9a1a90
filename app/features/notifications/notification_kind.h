#pragma once

#include "features/account/notification.h"

namespace palindorvex::notifications {

/// What a notification is about.
enum class NotifKind { Delivery, Messenger, Autosend, Support, Announcement, General };

NotifKind notifKindOf(const account::IndexNotification& notification);
/// The messenger whose page it opens; empty for every other notification.
QString notifPlatform(const account::IndexNotification& notification);

QString notifLabel(NotifKind kind);
QString notifIcon(NotifKind kind);

/// What its button says; empty when there is nothing to open.
QString notifActionLabel(const account::IndexNotification& notification);
/// How long ago it came, or its time of day, with the day where asked.
QString notifTimeLabel(const QDateTime& time, bool withDay = false,
    const QDateTime& now = QDateTime::currentDateTime());

/// Opens its address or its screen; whether there was one that opened.
bool openNotification(const account::IndexNotification& notification);

}

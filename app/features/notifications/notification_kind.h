#pragma once

#include "features/base/base_controller.h"

namespace palindorvex::notifications {

/// What a notification is about.
enum class NotifKind { Delivery, Messenger, Autosend, Support, Announcement, General };

NotifKind notifKindOf(const base::IndexNotification& notification);
/// The messenger whose page it opens; empty for every other notification.
QString notifPlatform(const base::IndexNotification& notification);

QString notifLabel(NotifKind kind);
QString notifIcon(NotifKind kind);

/// What its button says; empty when there is nothing to open.
QString notifActionLabel(const base::IndexNotification& notification);
/// How long ago it came, or its time of day, with the day where asked.
QString notifTimeLabel(const QDateTime& time, bool withDay = false,
    const QDateTime& now = QDateTime::currentDateTime());

/// Marks one of the loaded notifications as read and opens its address or its screen; whether
/// something opened.
bool openNotification(base::BaseController& account, int id);

}

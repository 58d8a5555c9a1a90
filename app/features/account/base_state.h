#pragma once

#include "features/account/base_service.h"
#include "features/account/update_info.h"

#include <QPointF>

namespace palindorvex::account {

/// A curve of counts by day: x is the place of the day, y its count.
using Chart = QList<QPointF>;

/// The curve of seven days without a message.
Chart emptyChart();

/// What the client knows of the signed-in user; the whole window shows parts of it.
struct BaseState {
    Q_GADGET
    QML_VALUE_TYPE(baseState)
    Q_PROPERTY(palindorvex::account::User user MEMBER user)
    Q_PROPERTY(bool platformConnected MEMBER platformConnected)
    Q_PROPERTY(bool hasChats MEMBER hasChats)
    Q_PROPERTY(bool hasMessages MEMBER hasMessages)
    Q_PROPERTY(bool newsAvailable MEMBER newsAvailable)
    Q_PROPERTY(double avgRating MEMBER avgRating)
    Q_PROPERTY(int reviewsCount MEMBER reviewsCount)
    Q_PROPERTY(int videosCount MEMBER videosCount)
    Q_PROPERTY(QList<QPointF> normalStats MEMBER normalStats)
    Q_PROPERTY(QList<QPointF> autosendStats MEMBER autosendStats)
    Q_PROPERTY(QList<QPointF> scheduledStats MEMBER scheduledStats)
    Q_PROPERTY(int notificationsCount MEMBER notificationsCount)
    Q_PROPERTY(bool hasNewNotification MEMBER hasNewNotification)
public:
    User user;
    UpdateInfo updateInfo;
    /// Which steps of the first use are done. They count as done until the service says otherwise.
    bool platformConnected = true;
    bool hasChats = true;
    bool hasMessages = true;
    bool newsAvailable = false;
    double avgRating = 4.7;
    int reviewsCount = 0;
    int videosCount = 0;

    /// The user's messengers, one row each.
    QList<platform::IndexPlatform> platforms;

    Chart normalStats = emptyChart();
    Chart autosendStats = emptyChart();
    Chart scheduledStats = emptyChart();

    /// How many notifications are unread.
    int notificationsCount = 0;
    /// Whether more notifications are unread than when the user last looked at their list.
    bool hasNewNotification = false;

    /// The devices on which the user is signed in.
    QList<Session> sessions;

    bool operator==(const BaseState&) const = default;
};

}

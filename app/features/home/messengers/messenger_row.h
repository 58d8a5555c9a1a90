#pragma once

#include "features/home/feed/dashboard_feed.h"
#include "features/platform_data/platform.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::home {

/// One of the user's messengers as the home page shows it.
struct MessengerRow {
    Q_GADGET
    QML_VALUE_TYPE(messengerStateRow)
    Q_PROPERTY(QString key MEMBER key)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString fullname MEMBER fullname)
    Q_PROPERTY(QString handle MEMBER handle)
    Q_PROPERTY(QString detail MEMBER detail)
    Q_PROPERTY(int tone MEMBER tone)
    Q_PROPERTY(bool isSending MEMBER isSending)
    Q_PROPERTY(bool needsReconnect MEMBER needsReconnect)
    Q_PROPERTY(bool isBusy MEMBER isBusy)
    Q_PROPERTY(QString service MEMBER service)
    Q_PROPERTY(bool isServiceDown MEMBER isServiceDown)
    Q_PROPERTY(QString route MEMBER route)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    /// The messenger's key.
    QString key;
    QString name;
    QString fullname;
    /// With its @.
    QString handle;
    /// What is wrong, or how many chats it reaches.
    QString detail;
    /// The DashTone of what is wrong, or -1 while all is well.
    int tone = -1;
    bool isSending = false;
    bool needsReconnect = false;
    /// It is being switched on or off.
    bool isBusy = false;
    /// That the messenger itself is down or slow.
    QString service;
    bool isServiceDown = false;
    QString route;
    QString spoken;
    bool operator==(const MessengerRow&) const = default;
};

/// What the service says of its health may be missing.
MessengerRow messengerRow(const platform::IndexPlatform& platform, const MessengerHealth* health);

/// The lower, the sooner the user should look at it.
int urgency(const platform::IndexPlatform& platform, const MessengerHealth* health);

}

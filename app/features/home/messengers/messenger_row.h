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
    /// The messenger's key, such as "bale".
    QString key;
    QString name;
    QString fullname;
    /// The user name of the account, with its @.
    QString handle;
    /// What is wrong, or how many chats the messenger reaches.
    QString detail;
    /// The DashTone of what is wrong, or -1 while all is well.
    int tone = -1;
    bool isSending = false;
    bool needsReconnect = false;
    /// Whether sending is being switched on or off at this moment.
    bool isBusy = false;
    /// Tells that the messenger itself is down or slow; empty while it works.
    QString service;
    bool isServiceDown = false;
    QString route;
    QString spoken;
    bool operator==(const MessengerRow&) const = default;
};

/// The row of a messenger. `health` is what the feed says about it, or null.
MessengerRow messengerRow(const platform::IndexPlatform& platform, const MessengerHealth* health);

/// A number that orders the messengers: the lower it is, the sooner the user should look at the
/// messenger.
int urgency(const platform::IndexPlatform& platform, const MessengerHealth* health);

}

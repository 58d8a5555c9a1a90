#pragma once

#include "features/platform_data/platform.h"
#include "features/platform_data/platform_config.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::messengers {

/// One messenger in the directory: how it is doing, and what to do about it.
struct MessengerOverview {
    Q_GADGET
    QML_VALUE_TYPE(messengerOverview)
    Q_PROPERTY(QString key MEMBER key)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString status MEMBER status)
    Q_PROPERTY(int tone READ toneIndex)
    Q_PROPERTY(QString action MEMBER action)
    Q_PROPERTY(QString actionIcon MEMBER actionIcon)
    Q_PROPERTY(QString reason MEMBER reason)
    Q_PROPERTY(QString consequence MEMBER consequence)
    Q_PROPERTY(QString details MEMBER details)
    Q_PROPERTY(QString method MEMBER method)
public:
    QString key;
    QString name;
    platform::PlatformGroup group = platform::PlatformGroup::NotConnected;
    QString status;
    platform::PlatformTone tone = platform::PlatformTone::Quiet;
    /// What its button offers.
    QString action;
    QString actionIcon;

    // Of a problem, where there is more to say than the status.
    QString reason;
    /// What it costs the user.
    QString consequence;

    /// Who is connected, with how many chats.
    QString details;
    /// How it is connected, and what it can do then.
    QString method;

    /// Its colour is `PlatformDesign.tones[row.tone]`.
    int toneIndex() const { return int(tone); }
    bool operator==(const MessengerOverview&) const = default;
};

MessengerOverview overviewOf(const platform::IndexPlatform& row);

}

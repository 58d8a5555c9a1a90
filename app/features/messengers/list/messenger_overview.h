#pragma once

#include "features/platform_data/platform.h"
#include "features/platform_data/platform_config.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::messengers {

/// One messenger in the directory, with its state and what the user can do about it.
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
    /// The text of the row's button.
    QString action;
    QString actionIcon;

    // Further texts for a messenger with a problem; empty otherwise.
    QString reason;
    /// What doesn't work for the user meanwhile.
    QString consequence;

    /// The name of the connected bot or account, and the number of its chats.
    QString details;
    /// How the messenger is connected, and what it can do then.
    QString method;

    /// The tone as a number for QML. Its colour is `PlatformDesign.tones[row.tone]`.
    int toneIndex() const { return int(tone); }
    bool operator==(const MessengerOverview&) const = default;
};

MessengerOverview overviewOf(const platform::IndexPlatform& row);

}

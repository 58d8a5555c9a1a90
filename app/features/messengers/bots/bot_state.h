#pragma once

#include "features/platform_kit/design/platform_status.h"

namespace palindorvex::messengers {

/// A linked bot, as its page tells of it.
struct BotState {
    Q_GADGET
    QML_VALUE_TYPE(botState)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString handle MEMBER handle)
    Q_PROPERTY(QString avatarUrl MEMBER avatarUrl)
    Q_PROPERTY(bool isConnected MEMBER isConnected)
    Q_PROPERTY(palindorvex::platform_kit::PlatformStatus status MEMBER status)
    Q_PROPERTY(QString checkedAt MEMBER checkedAt)
    Q_PROPERTY(QString problem MEMBER problem)
    Q_PROPERTY(bool needsRepair MEMBER needsRepair)
    Q_PROPERTY(bool needsToken MEMBER needsToken)
    Q_PROPERTY(bool servesOthers MEMBER servesOthers)
    Q_PROPERTY(bool isSending MEMBER isSending)
    Q_PROPERTY(palindorvex::platform_kit::PlatformStatus receiving MEMBER receiving)
    Q_PROPERTY(QString onlySends MEMBER onlySends)
    Q_PROPERTY(int reports MEMBER reports)
public:
    QString name;
    /// With its "@"; empty where it has none.
    QString handle;
    QString avatarUrl;

    bool isConnected = false;
    platform_kit::PlatformStatus status;
    /// "بررسی ۱۲:۳۰  ۱۴۰۵/۱۰/۱۱"; empty when it was never checked.
    QString checkedAt;
    /// What is wrong, and what helps.
    QString problem;
    /// It receives no messages until that is set up again.
    bool needsRepair = false;
    bool needsToken = false;
    /// Its messages go to another service, which would lose them.
    bool servesOthers = false;

    bool isSending = false;
    platform_kit::PlatformStatus receiving;
    /// Why nothing is ever received; empty where it is.
    QString onlySends;
    /// Errors of the bot that nobody has read.
    int reports = 0;

    bool operator==(const BotState&) const = default;
};

BotState botState(const platform::Platform& detail);
/// For the head of its page.
platform_kit::PlatformStatus botHeadline(const platform::Platform& detail);

}

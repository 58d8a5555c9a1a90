#pragma once

#include "features/platform_kit/design/platform_status.h"

namespace palindorvex::messengers {

/// The texts and states with which a page shows a linked bot.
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
    /// The username with its "@"; empty where the bot has none.
    QString handle;
    QString avatarUrl;

    bool isConnected = false;
    platform_kit::PlatformStatus status;
    /// The time of the last check, such as "بررسی ۱۲:۳۰  ۱۴۰۵/۱۰/۱۱"; empty when there was none.
    QString checkedAt;
    /// A sentence on what is wrong and what helps; empty if nothing is wrong.
    QString problem;
    /// Whether receiving messages has to be set up again.
    bool needsRepair = false;
    bool needsToken = false;
    /// Whether the bot's messages go to another service, which would lose them if receiving were
    /// repaired here.
    bool servesOthers = false;

    bool isSending = false;
    platform_kit::PlatformStatus receiving;
    /// Explains why this messenger never receives messages; empty where it does.
    QString onlySends;
    /// The number of the bot's errors that nobody has read.
    int reports = 0;

    bool operator==(const BotState&) const = default;
};

BotState botState(const platform::Platform& detail);
/// The state that the head of the bot's page shows.
platform_kit::PlatformStatus botHeadline(const platform::Platform& detail);

}

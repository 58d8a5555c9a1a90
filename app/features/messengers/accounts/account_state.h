#pragma once

#include "features/platform_kit/design/platform_status.h"

namespace palindorvex::messengers {

/// The texts and states with which a page shows a linked account.
struct AccountState {
    Q_GADGET
    QML_VALUE_TYPE(accountState)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString handle MEMBER handle)
    Q_PROPERTY(QString avatarUrl MEMBER avatarUrl)
    Q_PROPERTY(palindorvex::platform_kit::PlatformStatus status MEMBER status)
    Q_PROPERTY(QString icon READ icon)
    Q_PROPERTY(QString checkedAt MEMBER checkedAt)
    Q_PROPERTY(QString problem MEMBER problem)
    Q_PROPERTY(QString advice MEMBER advice)
    Q_PROPERTY(bool isConnected MEMBER isConnected)
    Q_PROPERTY(QString reconnect MEMBER reconnect)
    Q_PROPERTY(QString checkAgain MEMBER checkAgain)
    Q_PROPERTY(bool needsSupport MEMBER needsSupport)
    Q_PROPERTY(bool canUnlink MEMBER canUnlink)
    Q_PROPERTY(bool isSending MEMBER isSending)
    Q_PROPERTY(bool canSwitch MEMBER canSwitch)
    Q_PROPERTY(palindorvex::platform_kit::PlatformStatus receiving MEMBER receiving)
    Q_PROPERTY(QString onlySends MEMBER onlySends)
public:
    QString name;
    /// The phone number as people write it; empty where `name` shows it already.
    QString handle;
    QString avatarUrl;

    /// The state of the connection; its text is empty where the service says nothing about it.
    platform_kit::PlatformStatus status;
    /// The time of the last check, such as "بررسی ۱۲:۳۰  ۱۴۰۵/۱۰/۱۱"; empty when there was none.
    QString checkedAt;
    /// A sentence on what is wrong; empty if nothing is.
    QString problem;
    /// Tells the user that they can only wait; empty where they can do something.
    QString advice;
    bool isConnected = false;
    /// Whether the messenger itself has ended or limited the connection. Otherwise it may come back
    /// at any time.
    bool isCutOff = false;

    // The texts of the buttons that may solve a problem; empty where a button wouldn't help.
    QString reconnect;
    QString checkAgain;
    bool needsSupport = false;

    bool canUnlink = true;
    bool isSending = false;
    bool canSwitch = true;
    platform_kit::PlatformStatus receiving;
    /// Explains why this messenger never receives messages; empty where it does.
    QString onlySends;

    QString icon() const
    {
        if (isConnected)
            return "cloud_done_outlined";
        return isCutOff ? "cloud_off_outlined" : "cloud_sync_rounded";
    }
    bool operator==(const AccountState&) const = default;
};

/// The text for `AccountState::checkedAt`.
QString lastCheck(const platform::Platform& detail);
/// The time of the last check without further words; empty when there was none.
QString lastCheckTime(const platform::Platform& detail);
/// Tells the user what to do while the messenger with this name doesn't answer.
QString whileServiceIsDown(const QString& name);

// The following functions are for accounts of Soroush Plus, Rubika and Eitaa.

/// Whether the user has connected an account, even if it is signed out now.
bool isAccountLinked(const platform::Platform& detail);
AccountState accountState(const platform::Platform& detail);
/// The state that the head of the account's page shows.
platform_kit::PlatformStatus accountHeadline(const platform::Platform& detail);

}

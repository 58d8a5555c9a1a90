#pragma once

#include "features/platform_kit/design/platform_status.h"

namespace palindorvex::messengers {

/// A linked account, as its page tells of it.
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
    /// Its phone number as people write it, or its user name; empty where that is the name.
    QString handle;
    QString avatarUrl;

    /// Without words where the service says nothing of the link.
    platform_kit::PlatformStatus status;
    /// "بررسی ۱۲:۳۰  ۱۴۰۵/۱۰/۱۱"; empty when it was never checked.
    QString checkedAt;
    /// What is wrong, in a sentence.
    QString problem;
    /// That waiting is all there is to do.
    QString advice;
    bool isConnected = false;
    /// The messenger itself has ended or limited the link; otherwise it may come back any time.
    bool isCutOff = false;

    // The ways out, by their buttons' words; empty where they lead nowhere.
    QString reconnect;
    QString checkAgain;
    bool needsSupport = false;

    bool canUnlink = true;
    bool isSending = false;
    bool canSwitch = true;
    platform_kit::PlatformStatus receiving;
    /// Why nothing is ever received; empty where it is.
    QString onlySends;

    QString icon() const
    {
        if (isConnected)
            return "cloud_done_outlined";
        return isCutOff ? "cloud_off_outlined" : "cloud_sync_rounded";
    }
    bool operator==(const AccountState&) const = default;
};

/// When the link was checked last, as AccountState tells it.
QString lastCheck(const platform::Platform& detail);
/// The time alone; empty when it was never checked.
QString lastCheckTime(const platform::Platform& detail);
/// What to do while a messenger with that name doesn't answer.
QString whileServiceIsDown(const QString& name);

// Accounts of Soroush Plus, Rubika and Eitaa.

/// Whether an account is bound to the messenger, signed in or not.
bool isAccountLinked(const platform::Platform& detail);
AccountState accountState(const platform::Platform& detail);
/// For the head of its page.
platform_kit::PlatformStatus accountHeadline(const platform::Platform& detail);

}

#pragma once

#include "features/platform_kit/design/platform_status.h"

namespace palindorvex::directory {

/// A linked account of Soroush Plus, Rubika or Eitaa, as its page tells of it.
struct AccountState {
    Q_GADGET
    QML_VALUE_TYPE(accountState)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString phone MEMBER phone)
    Q_PROPERTY(QString avatarUrl MEMBER avatarUrl)
    Q_PROPERTY(palindorvex::platform_kit::PlatformStatus status MEMBER status)
    Q_PROPERTY(QString checkedAt MEMBER checkedAt)
    Q_PROPERTY(QString problem MEMBER problem)
    Q_PROPERTY(bool isConnected MEMBER isConnected)
    Q_PROPERTY(bool needsReconnect MEMBER needsReconnect)
    Q_PROPERTY(bool isServiceDown MEMBER isServiceDown)
    Q_PROPERTY(bool isSending MEMBER isSending)
    Q_PROPERTY(palindorvex::platform_kit::PlatformStatus receiving MEMBER receiving)
    Q_PROPERTY(QString onlySends MEMBER onlySends)
public:
    QString name;
    /// As people write it; empty where it is the name.
    QString phone;
    QString avatarUrl;

    platform_kit::PlatformStatus status;
    /// "بررسی ۱۲:۳۰  ۱۴۰۵/۱۰/۱۱"; empty when it was never checked.
    QString checkedAt;
    /// What is wrong, in a sentence.
    QString problem;
    bool isConnected = false;
    /// It has to sign in again.
    bool needsReconnect = false;
    /// It will pass by itself.
    bool isServiceDown = false;

    bool isSending = false;
    platform_kit::PlatformStatus receiving;
    /// Why nothing is ever received; empty where it is.
    QString onlySends;

    bool operator==(const AccountState&) const = default;
};

/// Whether an account is bound to the messenger, signed in or not.
bool isAccountLinked(const platform::Platform& detail);
AccountState accountState(const platform::Platform& detail);
/// For the head of its page.
platform_kit::PlatformStatus accountHeadline(const platform::Platform& detail);

}

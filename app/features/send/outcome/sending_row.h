#pragma once

#include "features/message/records/messenger_progress.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::send {

/// How the message fares on one messenger.
struct SendingRow {
    Q_GADGET
    QML_VALUE_TYPE(sendingRow)
    Q_PROPERTY(QString platform MEMBER platform)
    Q_PROPERTY(QString status MEMBER status)
    Q_PROPERTY(bool hasFailed MEMBER hasFailed)
    Q_PROPERTY(bool isMoving MEMBER isMoving)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString tint MEMBER tint)
    Q_PROPERTY(bool canRetry MEMBER canRetry)
    Q_PROPERTY(bool isRetrying MEMBER isRetrying)
public:
    QString platform;
    /// How far the message has got, in words; may be empty.
    QString status;
    bool hasFailed = false;
    /// Whether moving dots stand in place of the icon.
    bool isMoving = false;
    QString icon;
    /// The name of a colour of Theme, such as "success".
    QString tint;
    bool canRetry = false;
    bool isRetrying = false;
    bool operator==(const SendingRow&) const = default;
};

/// The row for one messenger. The caller fills in whether the message can be sent again.
SendingRow sendingRow(const message::MessengerProgress& progress);

}

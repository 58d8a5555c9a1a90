#pragma once

#include "features/account/session.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::account {

/// A signed-in device as the user knows it.
struct SessionRow {
    Q_GADGET
    QML_VALUE_TYPE(sessionRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString device MEMBER device)
    Q_PROPERTY(QString browser MEMBER browser)
    Q_PROPERTY(QString lastUse MEMBER lastUse)
    Q_PROPERTY(bool isCurrent MEMBER isCurrent)
    Q_PROPERTY(bool isEnding MEMBER isEnding)
public:
    qint64 id = 0;
    QString icon;
    QString device;
    QString browser;
    QString lastUse;
    bool isCurrent = false;
    bool isEnding = false;
    bool operator==(const SessionRow&) const = default;
};

SessionRow sessionRow(const Session& session, const QDateTime& now);

}

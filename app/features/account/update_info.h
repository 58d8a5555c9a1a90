#pragma once

#include "features/account/account.h"

namespace palindorvex::account {

/// The update that is offered to this build; without a version, none is.
struct UpdateInfo {
    Q_GADGET
    QML_VALUE_TYPE(updateInfo)
    Q_PROPERTY(QString version MEMBER version)
    Q_PROPERTY(bool forced MEMBER forced)
public:
    QString version;
    /// The running version is no longer supported, and the offered one is.
    bool forced = false;
    /// Release notes as the service writes them.
    QString notes;
    /// A store's build that takes this update from the product's own site.
    bool direct = false;

    bool isOffered() const { return !version.isEmpty(); }
    bool operator==(const UpdateInfo&) const = default;
};

/// What the account's figures offer to the build of that store ("windows", "bazaar", …).
UpdateInfo resolveUpdate(const AccountSummary& summary, const QString& store);

/// Below, at or above 0 as a is older than, as old as or newer than b. A text that is no version is
/// as old as any other.
int compareVersions(const QString& a, const QString& b);

/// The release notes line by line, without their bullets and numbers.
QStringList updateNotePoints(const QString& notes);

}

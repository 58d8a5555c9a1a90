#pragma once

#include "features/account/account.h"

namespace palindorvex::account {

/// The update that is offered to this build; `version` is empty when there is none.
struct UpdateInfo {
    Q_GADGET
    QML_VALUE_TYPE(updateInfo)
    Q_PROPERTY(QString version MEMBER version)
    Q_PROPERTY(bool forced MEMBER forced)
public:
    QString version;
    /// Whether the user has to update, as the running version is no longer supported.
    bool forced = false;
    /// The release notes as the service writes them.
    QString notes;
    /// Whether a store's build takes this update from the product's own site instead of the store.
    bool direct = false;

    bool isOffered() const { return !version.isEmpty(); }
    bool operator==(const UpdateInfo&) const = default;
};

/// The update that the service offers to the build for that store ("windows", "bazaar", …).
UpdateInfo resolveUpdate(const AccountSummary& summary, const QString& store);

/// Below 0 when `a` is older than `b`, above 0 when it is newer, otherwise 0. A text that is no
/// version is as old as any other.
int compareVersions(const QString& a, const QString& b);

/// The release notes line by line, without their bullets and numbers.
QStringList updateNotePoints(const QString& notes);

}

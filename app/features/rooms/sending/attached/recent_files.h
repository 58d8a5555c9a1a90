#pragma once

#include "common/record.h"
#include "core/state/auth_state.h"
#include "core/storage/preferences.h"

namespace palindorvex::rooms {

struct RecentFile {
    QString name;
    qint64 size = 0;
    /// When the file was attached, in milliseconds since the epoch.
    qint64 addedAt = 0;
    bool operator==(const RecentFile&) const = default;
};

/// The files that were attached in rooms lately, newest first.
class RecentFiles {
public:
    explicit RecentFiles(Container& container);

    QList<RecentFile> load() const;
    void add(const QString& name, qint64 size);

private:
    std::shared_ptr<Preferences> m_preferences;
    std::shared_ptr<AuthState> m_auth;
};

}

#pragma once

#include "common/record.h"

namespace palindorvex::account {

/// A device on which the user is signed in.
struct Session {
    qint64 id = 0;
    QString deviceName;
    QString deviceType;
    QString browser;
    QString userAgent;
    bool isCurrent = false;
    /// Both times are as the service writes them. `lastUsedAt` may be empty.
    QString lastUsedAt;
    QString createdAt;
    bool operator==(const Session&) const = default;
};

}

namespace palindorvex {

template <> struct Schema<account::Session> {
    using Session = account::Session;
    static constexpr auto name = "Session";
    static constexpr auto fields = std::tuple { required("id", &Session::id),
        required("device_name", &Session::deviceName),
        optional("device_type", &Session::deviceType), optional("browser", &Session::browser),
        optional("user_agent", &Session::userAgent), required("is_current", &Session::isCurrent),
        required("last_used_at", &Session::lastUsedAt),
        required("created_at", &Session::createdAt) };
};

}

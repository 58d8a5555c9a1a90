#pragma once

#include "common/failure.h"

#include <optional>

namespace palindorvex::auth {

enum class AuthIssueKind {
    CodeAlreadySent,
    TooManyAttempts,
    WrongCode,
    ExpiredCode,
    InvalidPhone,
    Network,
    Server,
};

/// Why signing in did not go on, as far as the screen reacts to it.
struct AuthIssue {
    AuthIssueKind kind = AuthIssueKind::Server;
    /// The service's words, if it had any.
    QString message;
    /// How long the service asks to wait.
    std::optional<int> waitSeconds;
    /// The code was being verified; otherwise it was being asked for.
    bool duringVerify = false;
    /// The words tell the person more than the usual notice of this kind.
    bool isExplained = false;

    static AuthIssue fromFailure(const Failure& failure, bool duringVerify);

    bool operator==(const AuthIssue&) const = default;
};

}

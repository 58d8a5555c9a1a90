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

/// Why signing in has failed, as far as the sign-in page reacts to it.
struct AuthIssue {
    AuthIssueKind kind = AuthIssueKind::Server;
    /// The service's message, if it sent one.
    QString message;
    /// How many seconds the service asks to wait.
    std::optional<int> waitSeconds;
    /// Whether it failed while verifying a code, and not while asking for one.
    bool duringVerify = false;
    /// Whether `message` tells the user more than the usual notice of this kind.
    bool isExplained = false;

    static AuthIssue fromFailure(const Failure& failure, bool duringVerify);

    bool operator==(const AuthIssue&) const = default;
};

}

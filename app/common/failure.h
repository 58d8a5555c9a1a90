#pragma once

#include <QString>

#include <memory>

namespace palindorvex {

struct TransportError;

/// Why an operation failed, in words for the user.
struct Failure {
    QString message;
    /// The answer or error behind the failure; null when it came neither from the network nor from
    /// the service.
    std::shared_ptr<const TransportError> transport;
    /// Whether the request may have been carried out all the same: the service's answer was lost,
    /// and looking for what it did has failed too.
    bool mayBeDone = false;
};

}

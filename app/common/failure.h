#pragma once

#include <QString>

#include <memory>

namespace palindorvex {

struct TransportError;

/// Why an operation failed, in words for the user.
struct Failure {
    QString message;
    /// Set when the failure came from the network or the service: it holds the answer.
    std::shared_ptr<const TransportError> transport;
    /// The service's answer was lost, and looking for what it did has failed too: the request may
    /// have been carried out all the same.
    bool mayBeDone = false;
};

}

#pragma once

#include "common/record.h"

namespace palindorvex::message {

/// The name under which a message is posted, and what is known of its attempts so far. Posted twice
/// under one name, the message still goes out once.
///
/// The reference goes with the message, back into its form and over the end of the program, until
/// the user changes something in the message. From then on it is another one.
struct ClientReference {
    QString name;
    /// A hash of all that goes out. It tells whether the message has been changed since.
    QString digest;
    /// Whether the service may have the message: it was posted, and its fate isn't known yet.
    bool mayHaveArrived = false;
    /// When the message was first sent, by the service's clock.
    QDateTime since;
    /// When the message was last sent, by this device's clock.
    QDateTime postedAt;
    /// The id of the newest message that the service had before this one; 0 when none was known.
    /// The same words in an older message are not this one.
    qint64 newestBefore = 0;
    bool operator==(const ClientReference&) const = default;
};

}

namespace palindorvex {

template <> struct Schema<message::ClientReference> {
    using Reference = message::ClientReference;
    static constexpr auto name = "ClientReference";
    static constexpr auto fields
        = std::tuple { required("name", &Reference::name), required("digest", &Reference::digest),
              optional("may_have_arrived", &Reference::mayHaveArrived),
              optional("since", &Reference::since), optional("posted_at", &Reference::postedAt),
              optional("newest_before", &Reference::newestBefore) };
};

}

#pragma once

#include "common/record.h"

namespace palindorvex::message {

/// Names one message to the service, so that it goes out once however often it is posted, and tells
/// where to look for it when the answer was lost. It goes with the message, into its form and over
/// the end of the program, until something in the message changes.
struct ClientReference {
    QString name;
    /// Tells the message from others, without its text.
    QString digest;
    /// It was posted, and nobody knows what became of it.
    bool isOpen = false;
    /// When it was first sent, by the service's clock.
    QDateTime since;
    /// When it was last posted.
    QDateTime postedAt;
    /// The newest message that was at the service before it; 0 when none was known.
    qint64 newestBefore = 0;
    /// Later ones that are known to be others.
    QList<qint64> others;
    /// Those that a page has shown just as it was sent. From there, the user may have changed them.
    QList<qint64> shown;
    bool operator==(const ClientReference&) const = default;
};

}

namespace palindorvex {

template <> struct Schema<message::ClientReference> {
    using Reference = message::ClientReference;
    static constexpr auto name = "ClientReference";
    static constexpr auto fields = std::tuple { required("name", &Reference::name),
        required("digest", &Reference::digest), optional("is_open", &Reference::isOpen),
        optional("since", &Reference::since), optional("posted_at", &Reference::postedAt),
        optional("newest_before", &Reference::newestBefore), optional("others", &Reference::others),
        optional("shown", &Reference::shown) };
};

}

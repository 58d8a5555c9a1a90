#pragma once

#include "features/message/records/message.h"
#include "features/support/ticket.h"

namespace palindorvex::history {

/// A ticket with the user's words about a message, and the details by which the support staff finds
/// it.
support::StoreRequest messageReport(const message::Message& message, const QString& words);

}

#pragma once

#include "features/message/records/message.h"
#include "features/support/ticket.h"

namespace palindorvex::history {

/// The user's words about a message, with all that the support staff needs to find it.
support::StoreRequest messageReport(const message::Message& message, const QString& words);

}

#pragma once

#include "features/message/sending/send_rules.h"

// Why the send form can't be sent, in words.
namespace palindorvex::send {

/// Why the service would not take the message as it stands, without its time; empty when it would.
QString objectionTo(const message::SendFacts& facts);

/// The names of messengers in one text.
QString messengerNames(const QStringList& messengers);

}

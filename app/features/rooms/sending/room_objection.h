#pragma once

#include "features/message/sending/send_rules.h"

namespace palindorvex::rooms {

/// Why the message can't go to the room as it stands, in words for the user; empty when it can.
QString objectionTo(const message::SendFacts& facts, const QStringList& chatIds);
/// The same for a room with these chats, whatever is sent there.
QString objectionToNumbers(const QStringList& chatIds);

/// Some messenger would get the text in pieces.
bool isLong(const message::SendFacts& facts);

}

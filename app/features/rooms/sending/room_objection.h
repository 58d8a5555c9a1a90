#pragma once

#include "features/message/sending/send_rules.h"

namespace palindorvex::rooms {

/// Why the message can't go to the room as it stands, in words for the user; empty when it can.
QString objectionTo(const message::SendFacts& facts, const QStringList& chatIds);
/// Why a room can't have these chats, in words for the user: there are too many. Empty when it can.
QString objectionToChats(QStringList chatIds);

/// Whether the text is too long for some messenger, which would get it in pieces.
bool isLong(const message::SendFacts& facts);

}

#pragma once

#include "features/message/sending/outgoing.h"

// What the outbox tells its user, who may be on any page by then.
namespace palindorvex::message {

/// A short name for a message: the beginning of its text or its poll's question, or else its file.
QString nameOf(const WrittenMessage& message);

/// Tells that the messages with these names were not sent and wait in their forms.
QString unsentNotice(const QStringList& names);
/// Tells that the program or the session ended while the message still waited for its turn.
QString endedNotice();
/// Tells that these files had not reached the service when the program ended, and have to be added
/// again.
QString lostFilesNotice(const QStringList& names);
/// Tells that this device can't store what is written, so that it is lost when the program ends.
QString forgetfulnessNotice();
/// What became of a message whose page has gone; empty when all went well.
QString awayNotice(const Outgoing& outgoing);

}

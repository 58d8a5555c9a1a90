#pragma once

#include "features/message/sending/outgoing.h"

// What the outbox tells its user, who may be on any page by then.
namespace palindorvex::message {

/// A message by the words or the file that its writer knows it by.
QString nameOf(const WrittenMessage& message);

/// These messages were not sent.
QString unsentNotice(const QStringList& names);
/// The program ended while the message still waited for its turn.
QString endedNotice();
/// These files had not reached the service when the program ended, and have to be added again.
QString lostFilesNotice(const QStringList& names);
/// What is written won't survive the end of the program.
QString forgetfulnessNotice();
/// What became of a message whose page has gone; empty when all went well.
QString awayNotice(const Outgoing& outgoing);

}

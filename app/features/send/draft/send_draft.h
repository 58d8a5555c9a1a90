#pragma once

#include "core/rich_text/rich_text.h"
#include "core/storage/preferences.h"
#include "features/message/sending/immediate_send.h"

#include <QDateTime>
#include <QStringList>

namespace palindorvex::send {

/// An unsent message as this device remembers it, for a week.
struct SendDraft {
    RichText text;
    /// The chosen chats' keys, such as "bale:42".
    QStringList chats;
    std::optional<QDateTime> schedule;
    /// Of the message if it was already on its way: sent again, it goes out only once.
    message::ClientReference reference;
    /// It was on its way, and no answer came.
    bool mayBeSent = false;
    /// Its files are not kept.
    bool hadFiles = false;

    // What else went with a message that may be sent: without it, the service takes it for another.
    std::optional<message::Message> reply;
    bool withoutSignature = false;
    bool withoutReplacements = false;
    bool unsplit = false;

    /// Nothing is written and nobody chosen.
    bool isBlank() const { return text.plainText().trimmed().isEmpty() && chats.isEmpty(); }
    bool operator==(const SendDraft&) const = default;
};

/// Nothing when there is none; one that is too old or damaged goes for good.
std::optional<SendDraft> loadDraft(Preferences& preferences);
void saveDraft(Preferences& preferences, const SendDraft& draft);
void clearDraft(Preferences& preferences);

}

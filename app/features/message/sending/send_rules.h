#pragma once

#include "features/message/sending/instagram_rules.h"

// What each messenger accepts, and whether a message may go out as it stands.
namespace palindorvex::message {

/// The most chats of one send, over all messengers.
inline constexpr int mostChats = 200;
/// The largest attachment that the service stores.
inline constexpr qint64 largestAttachment = 50 * 1024 * 1024;

struct MessengerRules {
    const char* messenger;
    /// The longest text, and the longest one under a file, in UTF-16 units.
    int text = 4096;
    int caption = 4096;
    /// The most chats of one send on this messenger.
    int chats = 50;
    bool takesPolls = false;
};
/// The rules of this messenger; the usual ones when it has none of its own.
const MessengerRules& rulesOf(const QString& messenger);

/// The longest text, or caption, that this messenger takes. If signatures apply, the longest one
/// among the chosen chats is taken off.
int contentLimit(const SendMessagePlatform& recipient, bool caption, bool applySignature);
/// The longest text to which a sent message can be changed.
int editLimit(const Message& message);
/// Whether the messenger refuses a file of that size.
bool isTooLarge(const SendMessagePlatform& platform, qint64 bytes, bool isVideo);

struct ChatsExtras {
    bool hasSignature = false;
    bool hasReplacements = false;
    bool operator==(const ChatsExtras&) const = default;
};
/// Whether some of the chats add a signature to a message, or replace words in it.
ChatsExtras chatsExtras(const QList<SendMessageChat>& chats);

enum class SendIssueKind {
    TextTooLong,
    TooManyTotal,
    TooManyOnPlatform,
    FileTooLarge,
    Uploading,
    UploadFailed,
    AlbumFailed,
    PastTime,
    Instagram,
    PollUnsupported,
};

/// One reason why the message can't go out yet.
struct SendIssue {
    SendIssueKind kind;
    /// The messengers concerned; empty when it is about the whole send.
    QStringList platforms;
    /// The length of the text or the number of chats, and the limit that it exceeds; 0 for other
    /// issues.
    int value = 0;
    int limit = 0;
    /// Whether the text that is too long is a caption.
    bool caption = false;
    std::optional<InstagramSendProblem> instagram;
    bool operator==(const SendIssue&) const = default;
};

/// What the rules ask about a form.
struct SendFacts {
    /// The messengers with chosen chats, and with these chats alone.
    QList<SendMessagePlatform> recipients;
    /// The length of the trimmed plain text, in UTF-16 units and in characters. The first is 0
    /// beside a poll.
    int textLength = 0;
    int codePoints = 0;

    /// Whether a single file goes with the message. The files of an album are counted by
    /// `albumCount`.
    bool hasFile = false;
    std::optional<qint64> fileBytes;
    int albumCount = 0;
    /// The size of the file, or of the album's files together, in bytes.
    std::optional<qint64> totalBytes;
    /// The format of each file; see instagramMediaFormat.
    QStringList formats;
    bool forceDocument = false;

    bool fileUploading = false;
    bool hasUploadedMedia = false;
    bool albumUploading = false;
    bool albumItemFailed = false;

    bool hasPoll = false;
    bool splitLong = false;
    bool applySignature = false;
    bool scheduled = false;
    /// Whether the chosen time is still to come; nothing while date or time make no sense.
    std::optional<bool> scheduleInFuture;
};

struct SendCheck {
    bool hasContent = false;
    int chatCount = 0;
    int platformCount = 0;
    QList<SendIssue> issues;

    bool ready() const { return hasContent && chatCount >= 1 && issues.isEmpty(); }
    bool operator==(const SendCheck&) const = default;
};
SendCheck evaluateSend(const SendFacts& facts);

}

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
    /// The most chats of one send.
    int chats = 50;
    bool takesPolls = false;
};
/// For a messenger that has none of its own, the usual ones.
const MessengerRules& rulesOf(const QString& messenger);

/// The longest text of this message, less the longest signature among its chats where they apply.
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
/// What some of the chats add to a message or change in it.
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
    /// What was measured and the bound that it breaks, for texts and numbers of chats.
    int value = 0;
    int limit = 0;
    /// The text that is too long stands under a file.
    bool caption = false;
    std::optional<InstagramSendProblem> instagram;
    bool operator==(const SendIssue&) const = default;
};

/// The form as it stands.
struct SendFacts {
    /// The messengers with the chosen chats alone.
    QList<SendMessagePlatform> recipients;
    /// The trimmed plain text, in UTF-16 units and in characters; 0 beside a poll.
    int textLength = 0;
    int codePoints = 0;

    /// One file, or an album.
    bool hasFile = false;
    std::optional<qint64> fileBytes;
    int albumCount = 0;
    /// Of the file, or of the album's files together.
    std::optional<qint64> totalBytes;
    /// See instagramMediaFormat; one for each file.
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
    /// Nothing while date or time make no sense.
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

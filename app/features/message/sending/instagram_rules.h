#pragma once

#include "features/message/records/send_platform.h"

// What each place to publish on Instagram takes.
namespace palindorvex::message {

enum class InstagramSendProblemKind {
    Disabled,
    MediaRequired,
    ReelRequired,
    NoteTextOnly,
    StoryConsent,
    UnsupportedMedia,
    TooManyMedia,
    TextLimit,
    TooLarge,
};

struct InstagramSendProblem {
    InstagramSendProblemKind kind;
    /// The name of the place.
    QString title;
    /// The limit that the text or the number of files exceeds; nothing for other problems.
    std::optional<int> limit;

    /// The problem in words: the name of the place, and what is wrong there.
    QString label() const;
    bool operator==(const InstagramSendProblem&) const = default;
};

/// What Instagram's rules ask about a message.
struct InstagramPost {
    std::optional<qint64> totalBytes;
    /// The text's length in characters.
    int codePoints = 0;
    bool forceDocument = false;
    bool hasMedia = false;
    int mediaCount = 1;
    /// The format of each file; see instagramMediaFormat.
    QStringList formats;
};

/// The format of a file: "photo", "video", "voice" or "unsupported". The kind is what the caller
/// knows of the file, such as "voice" for a recorded note; it may be empty.
QString instagramMediaFormat(const QString& kind, const QString& fileName);

/// What keeps the message from the places on Instagram among its recipients, place by place.
QList<InstagramSendProblem> instagramSendProblems(
    const InstagramPost& post, const QList<SendMessagePlatform>& recipients);

}

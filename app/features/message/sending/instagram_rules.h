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
    /// The place's name.
    QString title;
    /// For too much text or too many files.
    std::optional<int> limit;

    /// For the user: the place and what is wrong there.
    QString label() const;
    bool operator==(const InstagramSendProblem&) const = default;
};

/// A message as far as Instagram cares.
struct InstagramPost {
    std::optional<qint64> totalBytes;
    /// The text's length in characters.
    int codePoints = 0;
    bool forceDocument = false;
    bool hasMedia = false;
    int mediaCount = 1;
    /// One for each file.
    QStringList formats;
};

/// "photo", "video", "voice" or "unsupported". The kind is what the caller knows of the file, such
/// as "voice" for a recorded note; it may be empty.
QString instagramMediaFormat(const QString& kind, const QString& fileName);

/// What keeps the message from the places among its recipients, place by place.
QList<InstagramSendProblem> instagramSendProblems(
    const InstagramPost& post, const QList<SendMessagePlatform>& recipients);

}

#include "features/message/sending/instagram_rules.h"

#include "core/text/text.h"

namespace palindorvex::message {

namespace {

constexpr qint64 largestPost = 100 * 1024 * 1024;

using Kind = InstagramSendProblemKind;

bool isConversation(const QString& destination)
{
    return destination == "direct" || destination == "broadcast";
}

bool takesFormat(const QString& destination, const QString& format)
{
    return format == "photo" || format == "video"
        || (format == "voice" && isConversation(destination));
}

int textLimit(const SendMessageChat& chat)
{
    if (chat.capabilities && chat.capabilities->textLimit)
        return *chat.capabilities->textLimit;
    return chat.destinationKind == "note" ? 60 : isConversation(chat.destinationKind) ? 1000 : 2200;
}

int mediaLimit(const SendMessageChat& chat)
{
    if (chat.capabilities && chat.capabilities->albumMaxItems)
        return *chat.capabilities->albumMaxItems;
    return chat.destinationKind == "reel" ? 1 : 10;
}

/// Finds what is wrong with a message for one place on Instagram.
class Place {
public:
    Place(const InstagramPost& post, const SendMessageChat& chat)
        : m_post(post)
        , m_chat(chat)
        , m_destination(chat.destinationKind)
    {
    }

    QList<InstagramSendProblem> problems()
    {
        static const QStringList known { "feed", "story", "reel", "note", "direct", "broadcast" };
        if (!m_chat.canSend || !known.contains(m_destination)) {
            add(Kind::Disabled);
            return m_problems;
        }
        if (m_post.hasMedia && m_post.totalBytes > largestPost)
            add(Kind::TooLarge);
        if (m_destination != "note")
            inspectMedia();
        else if (m_post.hasMedia)
            add(Kind::NoteTextOnly);
        inspectText();
        return m_problems;
    }

private:
    void add(Kind kind, std::optional<int> limit = {})
    {
        m_problems.append({ kind, m_chat.title, limit });
    }

    void inspectMedia()
    {
        const bool isOneVideo = m_post.hasMedia && m_post.mediaCount == 1
            && m_post.formats == QStringList { "video" };
        if (m_destination == "reel" && !isOneVideo)
            add(Kind::ReelRequired);
        if ((m_destination == "feed" || m_destination == "story") && !m_post.hasMedia)
            add(Kind::MediaRequired);
        if (!m_post.hasMedia)
            return;
        const bool isTaken = !m_post.forceDocument && !m_post.formats.isEmpty()
            && std::ranges::all_of(m_post.formats,
                [this](const QString& format) { return takesFormat(m_destination, format); });
        if (!isTaken)
            add(Kind::UnsupportedMedia);
        if (m_post.mediaCount > mediaLimit(m_chat))
            add(Kind::TooManyMedia, mediaLimit(m_chat));
    }

    void inspectText()
    {
        if (m_destination == "story") {
            if (m_post.codePoints >= 1
                && !m_chat.destinationOptions.isTrue("media_only_acknowledged"))
                add(Kind::StoryConsent);
        } else if (m_post.codePoints > textLimit(m_chat)) {
            add(Kind::TextLimit, textLimit(m_chat));
        }
    }

    const InstagramPost& m_post;
    const SendMessageChat& m_chat;
    const QString& m_destination;
    QList<InstagramSendProblem> m_problems;
};

QString sentence(Kind kind)
{
    switch (kind) {
    case Kind::Disabled:
        return text(
            "ارسال به این مقصد خاموش است یا مجاز نیست. آن را در صفحه اینستاگرام روشن کنید یا چت دیگری انتخاب کنید.",
            "Sending here is off or not allowed. Turn it on in the Instagram page, or pick another chat.");
    case Kind::MediaRequired:
        return text(
            "پست و استوری به عکس یا ویدیو نیاز دارند.", "Posts and stories need a photo or video.");
    case Kind::ReelRequired:
        return text("ریلز دقیقاً به یک ویدیو نیاز دارد.", "A Reel needs exactly one video.");
    case Kind::NoteTextOnly:
        return text("نوت فقط متن کوتاه تا ۶۰ کاراکتر می‌پذیرد.",
            "Notes accept only short text, up to 60 characters.");
    case Kind::StoryConsent:
        return text(
            "این پیام متن دارد و استوری متن را نشان نمی‌دهد. برای انتشار، در صفحه اینستاگرام گزینه «پیام‌های متن‌دار هم استوری شوند» را برای استوری روشن کنید.",
            "This message has text, which stories don't show. To post it anyway, turn on “Also post messages that have text” for Story in the Instagram page.");
    case Kind::UnsupportedMedia:
        return text(
            "اینستاگرام عکس (JPEG، PNG، WebP) و ویدیو می‌پذیرد؛ پیام صوتی فقط در دایرکت و کانال. ارسال به‌صورت فایل پشتیبانی نمی‌شود.",
            "Instagram accepts photos (JPEG, PNG, WebP) and videos; voice only in directs and channels. Files sent as documents aren't supported.");
    case Kind::TooManyMedia:
        return text("این مقصد حداکثر %1 عکس یا ویدیو می‌پذیرد.",
            "This destination accepts up to %1 photos or videos.");
    case Kind::TextLimit:
        return text("متن از سقف %1 کاراکتر این مقصد بیشتر است.",
            "The text is longer than this destination's %1-character limit.");
    case Kind::TooLarge:
        return text(
            "حجم فایل برای اینستاگرام بیشتر از حد مجازه", "The file is too large for Instagram");
    }
    return {};
}

}

QString InstagramSendProblem::label() const
{
    const auto words = sentence(kind);
    return title + ": " + (limit ? words.arg(*limit) : words);
}

QString instagramMediaFormat(const QString& kind, const QString& fileName)
{
    static const QStringList photos { "jpg", "jpeg", "png", "webp" };
    static const QStringList videos { "mp4", "mov", "m4v", "webm", "mkv", "avi", "3gp", "3g2",
        "mpeg", "mpg", "wmv", "flv", "ts", "mts", "m2ts", "ogv" };
    const auto ending = fileName.section('.', -1).toLower();
    if (kind == "voice")
        return "voice";
    if ((kind.isEmpty() || kind == "photo" || kind == "image") && photos.contains(ending))
        return "photo";
    if ((kind.isEmpty() || kind == "video") && videos.contains(ending))
        return "video";
    return "unsupported";
}

QList<InstagramSendProblem> instagramSendProblems(
    const InstagramPost& post, const QList<SendMessagePlatform>& recipients)
{
    QList<InstagramSendProblem> problems;
    for (const auto& recipient : recipients) {
        if (recipient.name != "instagram")
            continue;
        for (const auto& chat : recipient.chats)
            problems += Place(post, chat).problems();
    }
    return problems;
}

}

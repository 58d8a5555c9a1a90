#include "features/message/records/album_types.h"

namespace palindorvex::message {

namespace {

struct Ending {
    QString type;
    QStringList endings;
};

const QList<Ending>& endings()
{
    static const QList<Ending> endings {
        { "document",
            { "pdf", "doc", "docx", "xls", "xlsx", "ppt", "pptx", "txt", "apk", "ttf", "otf", "ttc",
                "woff", "woff2", "zip", "rar", "7z", "gz", "bz2", "xz", "tar", "epub", "rtf", "csv",
                "json" } },
        { "photo", { "jpg", "jpeg", "png", "gif", "webp", "bmp", "heic", "tif", "tiff", "svg" } },
        { "video", { "mp4", "mov", "webm", "mkv", "avi", "3gp", "flv", "wmv", "m4v" } },
        { "voice", { "ogg", "oga", "amr", "opus" } },
        { "audio", { "mp3", "m4a", "aac", "wav", "flac" } },
    };
    return endings;
}

bool hasAny(const QString& text, const QStringList& words)
{
    return std::ranges::any_of(words, [&](const QString& word) { return text.contains(word); });
}

/// The type of an album's file, guessed from its address, for files whose type the service doesn't
/// tell.
QString albumTypeOf(const QString& address)
{
    const auto query = address.section('?', 1).toLower();
    auto base = address.section('?', 0, 0).toLower();
    if (base.endsWith('/'))
        base.chop(1);
    const auto last = base.section('/', -1);
    const auto ending = last.contains('.') ? last.section('.', -1) : QString();
    for (const auto& known : endings()) {
        if (known.endings.contains(ending))
            return known.type;
    }
    if (hasAny(base, { "photo", "img", "pic", "snap" }))
        return "photo";
    if (hasAny(base, { "video", "movie", "clip", "film", "/vid/" })
        || hasAny(query, { "type=video", "kind=video" }))
        return "video";
    if (base.contains("voice"))
        return "voice";
    if (hasAny(base, { "audio", "sound" }))
        return "audio";
    if (!hasAny(base, { "/media/", "/signed/", "/upload/", "/file/" }))
        return "document";
    return base.contains("image") ? "photo" : "video";
}

}

QStringList albumTypes(const Message& message)
{
    static const QStringList named { "video", "voice", "audio", "document" };
    QStringList types;
    for (qsizetype i = 0; i < message.albumItems.size(); ++i) {
        const auto type = i < message.albumItemTypes.size() ? message.albumItemTypes[i]
                                                            : albumTypeOf(message.albumItems[i]);
        types.append(named.contains(type) ? type : "photo");
    }
    return types;
}

}

#include "core/text/persian_format.h"

#include "core/rich_text/characters.h"
#include "core/text/digits.h"

#include <QHash>
#include <QLocale>

namespace palindorvex {

namespace {

QString twoDigits(qint64 number) { return QString::number(number).rightJustified(2, '0'); }

struct FileKindRow {
    QStringList endings;
    FileKind kind;
};

const QList<FileKindRow>& fileKinds()
{
    static const QList<FileKindRow> kinds {
        { { "pdf" }, { "picture_as_pdf_rounded", "#EF4444", "پی‌دی‌اف" } },
        { { "doc", "docx" }, { "description_rounded", "#2563EB", "سند واژه‌پرداز" } },
        { { "xls", "xlsx", "csv" },
            { "table_chart_rounded", "#16A34A", "صفحه‌گسترده" } },
        { { "ppt", "pptx" }, { "slideshow_rounded", "#EA580C", "ارائه" } },
        { { "zip", "rar", "7z" }, { "folder_zip_rounded", "#9333EA", "بایگانی فشرده" } },
        { { "apk" }, { "android_rounded", "#22C55E", "برنامه اندروید" } },
        { { "txt" }, { "article_rounded", "#64748B", "متن ساده" } },
        { { "mp3", "wav", "ogg", "m4a", "aac", "flac", "amr" },
            { "audiotrack_rounded", "#0EA5E9", "صوت" } },
        { { "mp4", "mov", "webm" }, { "movie_rounded", "#6366F1", "ویدیو" } },
        { { "jpg", "jpeg", "png", "gif", "webp" }, { "image_rounded", "#14B8A6", "تصویر" } },
    };
    return kinds;
}

}

QString faNum(const QString& text) { return persianDigits(text); }

QString faNum(double number)
{
    return faNum(QString::number(number, 'f', QLocale::FloatingPointShortest));
}

QString faClock(int hour, int minute) { return faNum(twoDigits(hour) + ":" + twoDigits(minute)); }

QString faDuration(std::chrono::microseconds duration)
{
    const qint64 seconds = std::abs(duration.count()) / 1'000'000;
    const auto minutesAndSeconds = twoDigits(seconds / 60 % 60) + ":" + twoDigits(seconds % 60);
    const qint64 hours = duration.count() / 3'600'000'000;
    return faNum(hours > 0 ? QString::number(hours) + ":" + minutesAndSeconds : minutesAndSeconds);
}

QString faBytes(std::optional<qint64> count)
{
    static const QStringList units { "بایت", "کیلوبایت", "مگابایت", "گیگابایت" };
    if (!count || *count < 1)
        return {};
    auto value = double(*count);
    int unit = 0;
    for (; value >= 1024 && unit < 3; ++unit)
        value /= 1024;
    return faNum(QString::number(value, 'f', unit > 0 && value < 10 ? 1 : 0)) + " " + units[unit];
}

QString faTruncateFileName(const QString& name)
{
    const auto dot = name.lastIndexOf('.');
    const auto base = dot > 0 ? name.first(dot) : name;
    if (name.size() <= 25 || base.size() <= 17)
        return name;
    const auto head = wholeCharacters(base, 14);
    const auto tail = wholeCharacters(base, std::max<qsizetype>(14, base.size() - 8));
    return base.first(head) + "…" + name.sliced(tail);
}

const FileKind& FileKind::of(const QString& name)
{
    static const FileKind document { "insert_drive_file_rounded", "#64748B", "سند" };
    const auto ending = name.mid(name.lastIndexOf('.') + 1).toLower();
    for (const auto& row : fileKinds()) {
        if (row.endings.contains(ending))
            return row.kind;
    }
    return document;
}

}

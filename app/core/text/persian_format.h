#pragma once

#include <QColor>
#include <QString>

#include <chrono>
#include <concepts>
#include <optional>

// The conversation's texts for numbers, times, sizes and files. They are Persian in every language.
namespace palindorvex {

/// The text with Persian digits; everything else stays.
QString faNum(const QString& text);
/// The number with Persian digits, in the shortest form that reads back as the same number.
QString faNum(double number);
QString faNum(std::integral auto number) { return faNum(QString::number(number)); }
/// The time of day, such as "۰۷:۰۵".
QString faClock(int hour, int minute);
/// The duration, such as "۰۱:۰۵", or "۱:۰۲:۰۵" from an hour on.
QString faDuration(std::chrono::microseconds duration);
/// The size of a file, such as "۱.۵ کیلوبایت"; empty when it is 0 or unknown.
QString faBytes(std::optional<qint64> count);
/// A long file name with "…" in place of its middle; the ending stays.
QString faTruncateFileName(const QString& name);

/// The icon, colour and name for a kind of file, by the ending of the file's name.
struct FileKind {
    QString icon;
    QColor color;
    QString label;

    static const FileKind& of(const QString& name);
    bool operator==(const FileKind&) const = default;
};

}

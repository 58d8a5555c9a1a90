#pragma once

#include <QColor>
#include <QString>

#include <chrono>
#include <concepts>
#include <optional>

// The conversation's texts for numbers, times, sizes and files. They are Persian in every language.
namespace palindorvex {

/// The text with Persian digits; everything else stays.
QString faNum(QString text);
/// In the shortest form that reads back as the same number.
QString faNum(double number);
QString faNum(std::integral auto number) { return faNum(QString::number(number)); }
/// "۰۷:۰۵"
QString faClock(int hour, int minute);
/// "۰۱:۰۵", or "۱:۰۲:۰۵" from an hour on.
QString faDuration(std::chrono::microseconds duration);
/// "۱.۵ کیلوبایت"; empty for nothing.
QString faBytes(std::optional<qint64> count);
/// A long name without its middle; the ending stays.
QString faTruncateFileName(const QString& name);

/// What a file is, by the ending of its name.
struct FileKind {
    QString icon;
    QColor color;
    QString label;

    static const FileKind& of(const QString& name);
    bool operator==(const FileKind&) const = default;
};

}

#pragma once

#include <QString>

namespace palindorvex::rooms {

/// A message's text, ready to be shown.
struct MessageText {
    QString text;
    /// HTML, for its marks and links.
    bool isFormatted = false;
    bool isLeftToRight = false;
    bool operator==(const MessageText&) const = default;
};

/// Whether a text carries marks of markdown.
bool hasMarks(const QString& markdown);
MessageText messageText(const QString& markdown);
/// The same words without their formats, for elsewhere.
QString plainWords(const QString& markdown);
}

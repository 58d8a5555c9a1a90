#pragma once

#include "core/rich_text/rich_text.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::rooms {

/// A message's text, ready to be shown.
struct MessageText {
    Q_GADGET
    QML_VALUE_TYPE(messageText)
public:
    RichText words;
    bool isLeftToRight = false;

    bool isEmpty() const { return words.isEmpty(); }
    /// Without its formats.
    QString plain() const;
    bool operator==(const MessageText&) const = default;
};

/// Whether a text carries marks of markdown.
bool hasMarks(const QString& markdown);
MessageText messageText(const QString& markdown);
/// The same words without their formats, for elsewhere.
QString plainWords(const QString& markdown);
}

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
    /// The text without its formats.
    QString plain() const;
    bool operator==(const MessageText&) const = default;
};

MessageText messageText(const QString& markdown);
}

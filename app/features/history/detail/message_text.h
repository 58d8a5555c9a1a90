#pragma once

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::history {

/// A part of a message's text that is drawn in one way.
struct TextBlock {
    Q_GADGET
    QML_VALUE_TYPE(textBlock)
    Q_PROPERTY(int kind MEMBER kind)
    Q_PROPERTY(QString text MEMBER text)
public:
    enum Kind { Words, Quote, Code };
    int kind = Words;
    /// The text in Markdown; that of a `Code` block is plain.
    QString text;
    int place = 0;
    bool operator==(const TextBlock&) const = default;
};

/// Splits a message's text into parts. Names of emoji are replaced by the emoji themselves.
QList<TextBlock> textBlocks(const QString& markdown);

/// Replaces names of emoji such as ":tada:" by "🎉", except in inline code and addresses.
QString withEmoji(const QString& markdown);

}

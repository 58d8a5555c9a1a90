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
    /// Markdown, but for code.
    QString text;
    int place = 0;
    bool operator==(const TextBlock&) const = default;
};

/// The text as its readers see it: quotes and code apart, and emoji in place of their names.
QList<TextBlock> textBlocks(const QString& markdown);

/// "🎉" in place of ":tada:", outside of inline code and addresses.
QString withEmoji(QString markdown);

}

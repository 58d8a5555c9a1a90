#include "core/rich_text/styling.h"

#include <QRegularExpression>

namespace palindorvex {

namespace {

Attributes ofCharacters(const RichText& document, qsizetype index)
{
    if (index < 0 || index >= document.length() || document.at(index) == u'\n')
        return {};
    return document.attributesAt(index);
}

void set(Attributes& attributes, const QString& name, const QVariant& value)
{
    // A line is a list item or code, never both.
    if (Attribute::isOfLine(name)) {
        attributes.remove(Attribute::list);
        attributes.remove(Attribute::codeBlock);
    }
    if (value.isNull() || value == QVariant(false))
        attributes.remove(name);
    else
        attributes.insert(name, value);
}

Attributes intersection(const Attributes& a, const Attributes& b)
{
    Attributes common;
    for (auto item = a.begin(); item != a.end(); ++item) {
        if (b.value(item.key()) == item.value())
            common.insert(item.key(), item.value());
    }
    return common;
}

/// The text cut around its line breaks: "a\nb" is "a", "\n" and "b".
QStringList runs(const QString& text)
{
    QStringList runs;
    const auto lines = text.split('\n');
    for (qsizetype i = 0; i < lines.size(); ++i) {
        if (i > 0)
            runs.append("\n");
        if (!lines[i].isEmpty())
            runs.append(lines[i]);
    }
    return runs;
}

}

Attributes typedStyle(const RichText& document, qsizetype index, qsizetype length)
{
    auto style = ofCharacters(document, length > 0 ? index : index - 1);
    const auto link = style.value(Attribute::link);
    const bool isInsideLink = ofCharacters(document, index - 1).value(Attribute::link) == link
        && ofCharacters(document, index + length).value(Attribute::link) == link;
    if (!isInsideLink)
        style.remove(Attribute::link);
    return style;
}

Attributes commonStyle(const RichText& document, qsizetype index, qsizetype length)
{
    std::optional<Attributes> characters;
    std::optional<Attributes> lines;
    const auto toLineEnd = document.lineEnd(index + std::max<qsizetype>(0, length - 1)) + 1 - index;
    qsizetype position = 0;
    for (const auto& insert : document.piece(index, toLineEnd)) {
        for (const auto& run : runs(insert.text)) {
            const bool isBreak = run == "\n";
            if (isBreak || position < length) {
                auto& common = isBreak ? lines : characters;
                common = common ? intersection(*common, insert.attributes) : insert.attributes;
            }
            position += run.size();
        }
    }
    auto style = characters.value_or(Attributes());
    style.insert(lines.value_or(Attributes()));
    return style;
}

TextPiece styledText(const QString& text, const Attributes& characters, const Attributes& lines)
{
    TextPiece piece;
    for (const auto& run : runs(text))
        piece.append({ run, run == "\n" ? lines : characters });
    return piece;
}

TextPiece formatted(const TextPiece& piece, const QString& attribute, const QVariant& value)
{
    TextPiece result;
    for (const auto& insert : piece) {
        for (const auto& run : runs(insert.text)) {
            auto attributes = insert.attributes;
            if (Attribute::isOfLine(attribute) == (run == "\n"))
                set(attributes, attribute, value);
            result.append({ run, attributes });
        }
    }
    return result;
}

QString cleanText(QString text)
{
    static const QRegularExpression lineBreaks("\\r\\n?|[\\x{2028}\\x{2029}]");
    static const QRegularExpression noCharacters(
        "[\\x{0}\\x{FDD0}-\\x{FDEF}\\x{FFFC}\\x{FFFE}\\x{FFFF}]");
    return text.replace(lineBreaks, "\n").remove(noCharacters);
}

}

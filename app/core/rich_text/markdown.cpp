#include "core/rich_text/markdown.h"

#include <QRegularExpression>
#include <QStringDecoder>

namespace palindorvex {

namespace {

QString inlineMarkdown(QString text, const Attributes& attributes)
{
    if (text.isEmpty())
        return text;
    const auto link = attributes.value(Attribute::link).toString();
    if (!link.isEmpty() && !isSameUrlLink(text, link))
        return "[" + text + "](" + escapedAddress(link) + ")";
    if (attributes.value(Attribute::code).toBool())
        return "`" + text + "`";
    const std::pair<QString, QString> marks[]
        = { { Attribute::strike, "~~" }, { Attribute::italic, "__" }, { Attribute::bold, "**" } };
    for (const auto& [name, mark] : marks) {
        if (attributes.value(name).toBool())
            text = mark + text + mark;
    }
    return text;
}

QString listMark(const Attributes& line)
{
    static const QHash<QString, QString> marks { { ListKind::bullet, "- " },
        { ListKind::ordered, "1. " }, { ListKind::checked, "- [x] " },
        { ListKind::unchecked, "- [ ] " } };
    return marks.value(line.value(Attribute::list).toString());
}

class MarkdownWriter {
public:
    void write(const TextInsert& insert)
    {
        const auto lines = insert.text.split('\n');
        for (qsizetype i = 0; i < lines.size(); ++i) {
            if (i > 0)
                endLine(insert.attributes);
            m_line += inlineMarkdown(lines[i], insert.attributes);
        }
    }

    QString finished()
    {
        writeCode();
        return (m_markdown + m_line).trimmed();
    }

private:
    void endLine(const Attributes& attributes)
    {
        const auto line = std::exchange(m_line, {});
        if (attributes.value(Attribute::codeBlock).toBool()) {
            m_code.append(line);
            return;
        }
        writeCode();
        m_markdown += listMark(attributes) + line + "\n";
    }

    void writeCode()
    {
        if (!m_code.isEmpty())
            m_markdown += "```" + std::exchange(m_code, {}).join('\n') + "```\n";
    }

    QString m_markdown;
    QString m_line;
    QStringList m_code;
};

Attributes attributesOf(const MarkdownSegment& segment)
{
    Attributes attributes;
    if (segment.bold)
        attributes.insert(Attribute::bold, true);
    if (segment.italic)
        attributes.insert(Attribute::italic, true);
    if (segment.strike)
        attributes.insert(Attribute::strike, true);
    if (!segment.link.isEmpty())
        attributes.insert(Attribute::link, segment.link);
    return attributes;
}

/// The text with its percent escapes decoded; unchanged when an escape is broken or the bytes are
/// no UTF-8.
QString percentDecoded(const QString& text)
{
    static const QRegularExpression brokenEscape("%(?![0-9A-Fa-f]{2})");
    if (text.contains(brokenEscape))
        return text;
    QStringDecoder decoder(QStringDecoder::Utf8, QStringDecoder::Flag::Stateless);
    const QString decoded = decoder(QByteArray::fromPercentEncoding(text.toUtf8()));
    return decoder.hasError() ? text : decoded;
}

/// The address in one form, however it was written; empty when the text is no web address.
QString normalAddress(QString text)
{
    static const QRegularExpression invisible(
        "[\\x{200B}-\\x{200F}\\x{202A}-\\x{202E}\\x{2060}-\\x{2069}\\x{FEFF}]");
    static const QRegularExpression webAddress(QRegularExpression::anchoredPattern("https?://\\S+"),
        QRegularExpression::CaseInsensitiveOption);
    static const QRegularExpression host(
        "^[a-z]+://[^/?#]+", QRegularExpression::CaseInsensitiveOption);
    text = text.remove(invisible).trimmed();
    if (!webAddress.match(text).hasMatch())
        return {};
    text = percentDecoded(text);
    const auto hostLength = host.match(text).capturedLength();
    text = text.left(hostLength).toLower() + text.mid(hostLength);
    while (text.endsWith('/'))
        text.chop(1);
    return text;
}

/// Reads a text that stood between two marks. One whole piece within, such as italics in bold,
/// keeps its own mark; a mixture stays as it is written, so that saving it again changes nothing.
MarkdownSegment marked(const QString& text, bool MarkdownSegment::* mark)
{
    const auto inner = parseMarkdownLine(text);
    const bool isWhole = inner.size() == 1 && inner.first().link.isEmpty();
    auto segment = isWhole ? inner.first() : MarkdownSegment { .text = text };
    segment.*mark = true;
    return segment;
}

}

QString quillDeltaToMarkdown(const RichText& document)
{
    MarkdownWriter writer;
    for (const auto& insert : document.inserts())
        writer.write(insert);
    return writer.finished();
}

RichText markdownToQuillDocument(const QString& markdown)
{
    TextPiece inserts;
    const auto lines = QString(markdown).replace("\r\n", "\n").split('\n');
    const QString fence = "```";
    // The service has every line of a numbered list begin like this. One such line alone is text.
    const QString number = "1. ";
    const auto isNumbered = [&](qsizetype i) { return lines.value(i).startsWith(number); };
    bool isCode = false;
    for (qsizetype i = 0; i < lines.size(); ++i) {
        auto line = lines[i];
        Attributes ending;
        // Stars in code are no formats: when the message is saved again, its code must be the same.
        if (isCode || line.contains(fence)) {
            inserts.append(TextInsert { line });
        } else {
            if (isNumbered(i) && (isNumbered(i - 1) || isNumbered(i + 1))) {
                line.remove(0, number.size());
                ending.insert(Attribute::list, ListKind::ordered);
            }
            for (const auto& segment : parseMarkdownLine(line))
                inserts.append({ segment.text, attributesOf(segment) });
        }
        isCode ^= line.count(fence) % 2 == 1;
        inserts.append({ "\n", ending });
    }
    return RichText(inserts);
}

std::unique_ptr<RichTextController> quillControllerFromMarkdown(const QString& markdown)
{
    auto controller = std::make_unique<RichTextController>();
    controller->setDocument(markdownToQuillDocument(markdown));
    return controller;
}

QList<MarkdownSegment> parseMarkdownLine(const QString& line)
{
    // These stay text, because as formats they would be written back as something else: a row of
    // marks that somebody drew as a line, a star outside `starItalics`, and the underscores of an
    // address.
    static const QString doubleMarks = "\\*\\*(?!\\*)(.+?)\\*\\*|~~(?!~)(.+?)~~|__(?!_)(.+?)__";
    static const QString link = "\\[([^\\]]+)\\]\\(" + linkAddress + "\\)";
    static const QString text
        = "(?:https?://[^\\s*~\\[\\]]+|`[^`]+`|(?!__(?!_).+?__)[^*~\\[\\]])++|.";
    static const QRegularExpression pattern(
        QStringList { doubleMarks, starItalics, link, text }.join('|'),
        QRegularExpression::UseUnicodePropertiesOption);
    QList<MarkdownSegment> segments;
    for (auto matches = pattern.globalMatch(line); matches.hasNext();) {
        const auto match = matches.next();
        if (match.hasCaptured(1))
            segments.append(marked(match.captured(1), &MarkdownSegment::bold));
        else if (match.hasCaptured(2))
            segments.append(marked(match.captured(2), &MarkdownSegment::strike));
        else if (match.hasCaptured(3))
            segments.append(marked(match.captured(3), &MarkdownSegment::italic));
        else if (match.hasCaptured(4))
            segments.append(marked(match.captured(4), &MarkdownSegment::italic));
        else if (match.hasCaptured(5))
            segments.append({ .text = match.captured(5), .link = match.captured(6) });
        else
            segments.append({ .text = match.captured() });
    }
    return segments;
}

QString escapedAddress(const QString& link)
{
    // A blank or a closing bracket would end the address where it is read back, and an opening one
    // would wait for its closing one.
    QString address;
    for (const auto character : link) {
        if (character.isSpace() || character == u'(' || character == u')')
            address += QString::fromLatin1(QString(character).toUtf8().toPercentEncoding());
        else
            address += character;
    }
    return address;
}

bool isSameUrlLink(const QString& text, const QString& link)
{
    const auto address = normalAddress(text);
    return !address.isEmpty() && address == normalAddress(link);
}

}

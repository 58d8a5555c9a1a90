#include "core/rich_text/markdown.h"

#include "core/rich_text/marks.h"

#include <QRegularExpression>
#include <QStringDecoder>

namespace palindorvex {

namespace {

QString inlineMarkdown(const QString& text, const Attributes& attributes)
{
    if (text.isEmpty())
        return text;
    const auto link = attributes.value(Attribute::link).toString();
    if (!link.isEmpty() && !isSameUrlLink(text, link))
        return "[" + text + "](" + escapedAddress(link) + ")";
    if (attributes.value(Attribute::code).toBool())
        return "`" + text + "`";
    // Blanks stay outside of the marks, because "a ** b**" is text for most readers.
    const auto words = text.trimmed();
    if (words.isEmpty())
        return text;
    auto marked = words;
    const std::pair<QString, QString> marks[]
        = { { Attribute::strike, "~~" }, { Attribute::italic, "__" }, { Attribute::bold, "**" } };
    for (const auto& [name, mark] : marks) {
        if (attributes.value(name).toBool())
            marked = mark + marked + mark;
    }
    const auto start = text.indexOf(words);
    return text.first(start) + marked + text.sliced(start + words.size());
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

}

QString listMark(const Attributes& line)
{
    static const QHash<QString, QString> marks { { ListKind::bullet, "- " },
        { ListKind::checked, "- [x] " }, { ListKind::unchecked, "- [ ] " } };
    const auto list = line.value(Attribute::list).toString();
    return list == ListKind::ordered ? line.value(Attribute::number, 1).toString() + ". "
                                     : marks.value(list);
}

QString quillDeltaToMarkdown(const RichText& document)
{
    MarkdownWriter writer;
    for (const auto& insert : document.inserts())
        writer.write(insert);
    return writer.finished();
}

RichText markdownToQuillDocument(const QString& markdown) { return RichText(editedText(markdown)); }

std::unique_ptr<RichTextController> quillControllerFromMarkdown(const QString& markdown)
{
    auto controller = std::make_unique<RichTextController>();
    controller->setDocument(markdownToQuillDocument(markdown));
    return controller;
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

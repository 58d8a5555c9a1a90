#include "core/rich_text/html.h"

#include "core/rich_text/characters.h"
#include "core/rich_text/styling.h"

#include <QRegularExpression>
#include <QTextBlock>
#include <QTextDocument>
#include <QTextList>

namespace palindorvex {

namespace {

/// A line separator on its way through the reader of markdown, for which marks count beside a blank
/// and not beside a separator. No keyboard has this blank, and an address ends at the usual one.
constexpr QChar rareBlank(0x1680);
const QString breakAsBlanks = QString(' ') + rareBlank;

/// What stands between two pairs of that character, and the blanks at its end.
QRegularExpression markedWords(const QString& character)
{
    QString pattern = "(?<!#)(#{2})(?![ #])([^\\n\\x{1680}]*?[^ \\n\\x{1680}])( *)\\1(?!#)";
    return QRegularExpression(pattern.replace('#', character));
}

/// An editor marks words with the blank behind them, where the reader of markdown takes no mark.
QString withBlanksOutside(QString markdown)
{
    // From the innermost marks to the outermost.
    static const QRegularExpression marks[]
        = { markedWords("~"), markedWords("_"), markedWords("\\*") };
    for (const auto& marked : marks)
        markdown.replace(marked, "\\1\\2\\1\\3");
    return markdown;
}

/// Copied text may name pictures and style sheets on this computer or elsewhere.
class ClosedDocument : public QTextDocument {
protected:
    QVariant loadResource(int, const QUrl&) override { return {}; }
};

bool isWebAddress(const QString& address)
{
    const auto scheme = QUrl(address).scheme();
    return scheme == "http" || scheme == "https";
}

bool isMailOrCall(const QString& address)
{
    const auto scheme = QUrl(address).scheme();
    return scheme == "mailto" || scheme == "tel";
}

Attributes attributesOf(const QTextCharFormat& format)
{
    Attributes attributes;
    if (format.fontWeight() > QFont::Medium)
        attributes.insert(Attribute::bold, true);
    if (format.fontItalic())
        attributes.insert(Attribute::italic, true);
    if (format.fontStrikeOut())
        attributes.insert(Attribute::strike, true);
    if (isWebAddress(format.anchorHref()))
        attributes.insert(Attribute::link, format.anchorHref());
    else if (format.fontUnderline())
        attributes.insert(Attribute::underline, true);
    return attributes;
}

QString listKindOf(const QTextBlock& block)
{
    if (block.blockFormat().marker() == QTextBlockFormat::MarkerType::Checked)
        return ListKind::checked;
    if (block.blockFormat().marker() == QTextBlockFormat::MarkerType::Unchecked)
        return ListKind::unchecked;
    const auto style = block.textList()->format().style();
    const bool isNumbered
        = style <= QTextListFormat::ListDecimal && style >= QTextListFormat::ListUpperRoman;
    return isNumbered ? ListKind::ordered : ListKind::bullet;
}

/// Many web pages draw an emoji as a picture whose description is that emoji.
QString textOf(const QTextFragment& fragment)
{
    const auto description
        = fragment.charFormat().property(QTextFormat::ImageAltText).toString().trimmed();
    const bool isEmoji
        = !description.isEmpty() && previousCharacter(description, description.size()) == 0;
    return isEmoji ? description.repeated(fragment.length()) : fragment.text();
}

using ReadFragment = TextInsert (*)(const QTextFragment&);

RichText read(const QTextDocument& document, ReadFragment readFragment)
{
    TextPiece inserts;
    for (auto block = document.begin(); block.isValid(); block = block.next()) {
        Attributes line;
        if (block.textList())
            line.insert(Attribute::list, listKindOf(block));
        // An empty paragraph holds a line break of its own.
        const bool isEmpty = block.text() == QChar(QChar::LineSeparator);
        for (auto piece = block.begin(); !piece.atEnd() && !isEmpty; ++piece) {
            const auto insert = readFragment(piece.fragment());
            inserts += styledText(insert.text, insert.attributes, line);
        }
        inserts.append({ "\n", line });
    }
    return RichText(inserts);
}

QString tagsAround(const QString& text, const Attributes& attributes)
{
    static const std::pair<QString, QString> tags[]
        = { { Attribute::code, "code" }, { Attribute::strike, "s" }, { Attribute::underline, "u" },
              { Attribute::italic, "i" }, { Attribute::bold, "b" } };
    auto html = text.toHtmlEscaped().replace(QChar(QChar::LineSeparator), "<br>");
    for (const auto& [name, tag] : tags) {
        if (attributes.value(name).toBool())
            html = "<" + tag + ">" + html + "</" + tag + ">";
    }
    const auto link = attributes.value(Attribute::link).toString();
    return link.isEmpty() ? html : "<a href=\"" + link.toHtmlEscaped() + "\">" + html + "</a>";
}

QString listTag(const Attributes& line)
{
    const auto list = line.value(Attribute::list).toString();
    return list == ListKind::bullet ? "ul" : list == ListKind::ordered ? "ol" : "";
}

QString checkMark(const Attributes& line)
{
    const auto list = line.value(Attribute::list).toString();
    return list == ListKind::checked ? "☑ " : list == ListKind::unchecked ? "☐ " : "";
}

class HtmlWriter {
public:
    void write(const TextInsert& insert)
    {
        const auto lines = insert.text.split('\n');
        for (qsizetype i = 0; i < lines.size(); ++i) {
            if (i > 0)
                endLine(insert.attributes);
            m_line += tagsAround(lines[i], insert.attributes);
        }
    }

    QString finished()
    {
        openList({});
        return m_html;
    }

private:
    void endLine(const Attributes& attributes)
    {
        const auto list = listTag(attributes);
        openList(list);
        const QString tag = list.isEmpty() ? "p" : "li";
        const auto line = checkMark(attributes) + std::exchange(m_line, {});
        m_html += "<" + tag + ">" + (line.isEmpty() ? "<br>" : line) + "</" + tag + ">";
    }

    void openList(const QString& tag)
    {
        if (tag == m_list)
            return;
        if (!m_list.isEmpty())
            m_html += "</" + m_list + ">";
        if (!tag.isEmpty())
            m_html += "<" + tag + ">";
        m_list = tag;
    }

    QString m_html;
    QString m_line;
    QString m_list;
};

}

QString toHtml(const RichText& document)
{
    HtmlWriter writer;
    for (const auto& insert : document.inserts())
        writer.write(insert);
    return writer.finished();
}

RichText fromHtml(const QString& html)
{
    // The other names of struck text, which Qt doesn't know.
    static const QRegularExpression struck(
        "<(/?)(?:del|strike)\\b", QRegularExpression::CaseInsensitiveOption);
    ClosedDocument document;
    document.setHtml(QString(html).replace(struck, "<\\1s"));
    return read(document, [](const QTextFragment& fragment) {
        return TextInsert { cleanText(textOf(fragment)), attributesOf(fragment.charFormat()) };
    });
}

RichText readMarkdown(const QString& markdown)
{
    const auto lines = QString(markdown).replace(QChar(QChar::LineSeparator), breakAsBlanks);
    ClosedDocument document;
    document.setMarkdown(withBlanksOutside(lines),
        QTextDocument::MarkdownFeatures(
            QTextDocument::MarkdownDialectGitHub | QTextDocument::MarkdownNoHTML));
    return read(document, [](const QTextFragment& fragment) {
        auto attributes = attributesOf(fragment.charFormat());
        // What the service marks with underscores is italic.
        const auto address = fragment.charFormat().anchorHref();
        if (isMailOrCall(address))
            attributes.insert(Attribute::link, address);
        if (attributes.remove(Attribute::underline) && address.isEmpty())
            attributes.insert(Attribute::italic, true);
        if (fragment.charFormat().fontFixedPitch())
            attributes.insert(Attribute::code, true);
        auto text = fragment.text().remove(QChar(QChar::ObjectReplacementCharacter));
        text.replace(breakAsBlanks, QString(rareBlank));
        return TextInsert { text.replace(rareBlank, QChar(QChar::LineSeparator)), attributes };
    });
}

}

#include "core/rich_text/html.h"

#include "core/rich_text/characters.h"
#include "core/rich_text/markdown.h"
#include "core/rich_text/styling.h"

#include <QRegularExpression>
#include <QTextBlock>
#include <QTextDocument>
#include <QTextList>

namespace palindorvex {

namespace {

/// Stands for a line separator while Qt reads the markdown, because Qt takes no mark beside a
/// separator. No keyboard writes this blank, and the usual blank before it ends an address.
constexpr QChar rareBlank(0x1680);
const QString breakAsBlanks = QString(' ') + rareBlank;

/// Encloses the written number of a list's line, since Qt counts every list from 1. No text has
/// this character.
constexpr QChar numberMark(0xFDD5);

/// Stands for a star that is text while Qt reads the markdown, because Qt takes any two stars for
/// marks. No text has this character.
constexpr QChar textStar(0xFDD6);

/// Finds words between two pairs of that character, such as "**bold**". With blanks on both sides,
/// the pairs are text, as in "2 ** 3".
QRegularExpression markedWords(const QString& character)
{
    const QString mark = "(?<!#)(?:(?<! )#{2}|#{2}(?! ))(?!#)";
    const QString letter = "[^ \\n\\x{2028}]";
    QString pattern
        = mark + "( *)(" + letter + "|" + letter + "[^\\n\\x{2028}]*?" + letter + ")( *)" + mark;
    return QRegularExpression(pattern.replace('#', character));
}

/// Moves blanks from within marks to outside them. Some editors write "**bold **", where Qt takes
/// no mark.
QString withBlanksOutside(QString markdown)
{
    // The marks are in order, from the innermost to the outermost.
    static const std::pair<QRegularExpression, QString> marks[]
        = { { markedWords("~"), "~~" }, { markedWords("_"), "__" }, { markedWords("\\*"), "**" } };
    for (const auto& [marked, mark] : marks)
        markdown.replace(marked, "\\1" + mark + "\\2" + mark + "\\3");
    return markdown;
}

/// Writes `textStar` for each star that is text.
QString withTextStars(QString markdown)
{
    // Italics, rows of stars, escaped characters and the addresses of links are passed over. A star
    // before a blank may begin the line of a list.
    static const QRegularExpression star(
        "(?:" + starItalics + "|\\*{2,}|\\\\.|\\]\\([^)]*\\))(*SKIP)(*FAIL)|(?<=\\S)\\*|\\*(?=\\S)",
        QRegularExpression::UseUnicodePropertiesOption);
    return markdown.replace(star, textStar);
}

/// Keeps lines apart that Qt would join: by a line separator, by a hard break where the next line
/// begins a list, a heading or a quotation, or by an empty line where a list ends.
QString withLineBreaks(const QString& markdown)
{
    static const QRegularExpression heading("^ {0,3}#{1,6}\\s");
    static const QRegularExpression beginning("^\\s*(?:(?:[-*+]|#{1,6}|\\d+[.)])\\s|[>|])");
    static const QRegularExpression listItem("^\\s*(?:[-*+]|\\d+[.)])\\s");
    static const QRegularExpression lastBlanks("[ \\t]+$");
    QString text;
    const auto lines = markdown.split('\n');
    for (qsizetype i = 0; i < lines.size(); ++i) {
        text += QString(lines[i]).remove(lastBlanks);
        if (i + 1 == lines.size())
            break;
        if (lines[i].trimmed().isEmpty() || lines[i + 1].trimmed().isEmpty())
            text += '\n';
        else if (lines[i].contains(heading) || lines[i + 1].contains(beginning))
            text += "  \n";
        else if (lines[i].contains(listItem) && !lines[i + 1].front().isSpace())
            text += "\n\n";
        else
            text += QChar(QChar::LineSeparator);
    }
    return text;
}

/// Writes the number of each line of a numbered list once more into its text, between two
/// `numberMark`.
QString withNumbers(QString markdown)
{
    static const QRegularExpression numbered(
        "^([ \\t]*)(\\d{1,9})([.)][ \\t]+)(?!\\[[ xX]\\] )(?=\\S)",
        QRegularExpression::MultilineOption);
    return markdown.replace(
        numbered, "\\1\\2\\3" + QString(numberMark) + "\\2" + QString(numberMark) + " ");
}

const QRegularExpression& markedNumber()
{
    static const QRegularExpression number(numberMark + QString("(\\d+)") + numberMark + " ?");
    return number;
}

/// A document that loads nothing: copied text may name pictures and style sheets on this computer
/// or elsewhere.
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

/// The number of a list's line, counted from the number at which its list begins; none where that
/// isn't known.
std::optional<int> numberOf(const QTextBlock& block)
{
    const auto first = markedNumber().match(block.textList()->item(0).text());
    if (!first.hasMatch())
        return std::nullopt;
    return first.captured(1).toInt() + block.textList()->itemNumber(block);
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
        if (block.textList()) {
            line.insert(Attribute::list, listKindOf(block));
            if (const auto number = numberOf(block))
                line.insert(Attribute::number, *number);
        }
        // An empty paragraph holds only a line break, which is no text.
        const bool isEmpty = block.text() == QChar(QChar::LineSeparator);
        for (auto piece = block.begin(); !piece.atEnd() && !isEmpty; ++piece) {
            const auto insert = readFragment(piece.fragment());
            inserts += styledText(insert.text, insert.attributes, line);
        }
        inserts.append({ "\n", line });
    }
    return RichText(inserts);
}

TextPiece readWords(const QString& markdown)
{
    auto lines = withNumbers(withBlanksOutside(withLineBreaks(withTextStars(markdown))));
    lines.replace(QChar(QChar::LineSeparator), breakAsBlanks);
    ClosedDocument document;
    document.setMarkdown(lines,
        QTextDocument::MarkdownFeatures(
            QTextDocument::MarkdownDialectGitHub | QTextDocument::MarkdownNoHTML));
    const auto words = read(document, [](const QTextFragment& fragment) {
        auto attributes = attributesOf(fragment.charFormat());
        // The service marks italic text with two underscores, which Qt reads as underlined.
        const auto address = fragment.charFormat().anchorHref();
        if (isMailOrCall(address))
            attributes.insert(Attribute::link, address);
        if (attributes.remove(Attribute::underline) && address.isEmpty())
            attributes.insert(Attribute::italic, true);
        if (fragment.charFormat().fontFixedPitch())
            attributes.insert(Attribute::code, true);
        auto text = fragment.text().remove(QChar(QChar::ObjectReplacementCharacter));
        text.remove(markedNumber()).replace(textStar, u'*');
        text.replace(breakAsBlanks, QString(rareBlank));
        return TextInsert { text.replace(rareBlank, QChar(QChar::LineSeparator)), attributes };
    });
    return words.inserts();
}

TextPiece codeLines(QString code)
{
    return { { code.replace('\n', QChar(QChar::LineSeparator)), { { Attribute::code, true } } },
        { "\n", { { Attribute::codeBlock, true } } } };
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

/// The attributes of a line's tag. Code runs from left to right in every text, and a number that is
/// written as text stands out before its line.
QString lookOf(const Attributes& line, bool hasNumber)
{
    if (line.value(Attribute::codeBlock).toBool())
        return " dir=\"ltr\"";
    return hasNumber ? " class=\"item\" style=\"-qt-block-indent:1;text-indent:-16px\"" : "";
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
        // Qt 6.4 counts every list from 1: in a list that begins elsewhere, the numbers are written
        // as text.
        const int number = attributes.value(Attribute::number, 1).toInt();
        const bool hasNumber = number != 1 && m_list != "ol";
        const auto list = hasNumber ? QString() : listTag(attributes);
        openList(list);
        const QString tag = list.isEmpty() ? "p" : "li";
        const auto mark = hasNumber ? QString::number(number) + ". " : checkMark(attributes);
        const auto line = mark + std::exchange(m_line, {});
        m_html += "<" + tag + lookOf(attributes, hasNumber) + ">" + (line.isEmpty() ? "<br>" : line)
            + "</" + tag + ">";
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
    // Qt knows only <s> for struck text, and not its other names.
    static const QRegularExpression struck(
        "<(/?)(?:del|strike)\\b", QRegularExpression::CaseInsensitiveOption);
    ClosedDocument document;
    document.setHtml(QString(html).replace(struck, "<\\1s"));
    return read(document, [](const QTextFragment& fragment) {
        return TextInsert { cleanText(textOf(fragment)), attributesOf(fragment.charFormat()) };
    });
}

QList<MarkdownPart> markdownParts(const QString& markdown)
{
    static const QRegularExpression fenced(
        "```(.*?)```", QRegularExpression::DotMatchesEverythingOption);
    static const QRegularExpression outerBreaks("^\\n+|\\n+$");
    QList<MarkdownPart> parts;
    const auto add = [&](QString text, bool isCode) {
        if (!text.trimmed().isEmpty())
            parts.append({ text.remove(outerBreaks), isCode });
    };
    qsizetype end = 0;
    for (auto matches = fenced.globalMatch(markdown); matches.hasNext();) {
        const auto code = matches.next();
        add(markdown.sliced(end, code.capturedStart() - end), false);
        add(code.captured(1), true);
        end = code.capturedEnd();
    }
    add(markdown.sliced(end), false);
    return parts;
}

RichText readMarkdown(const QString& markdown)
{
    TextPiece inserts;
    for (const auto& part : markdownParts(QString(markdown).replace("\r\n", "\n")))
        inserts += part.isCode ? codeLines(part.text) : readWords(part.text);
    return RichText(inserts);
}

}

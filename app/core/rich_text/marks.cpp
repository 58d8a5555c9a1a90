#include "core/rich_text/marks.h"

#include "core/rich_text/markdown.h"

#include <QRegularExpression>
#include <QUrl>

namespace palindorvex {

namespace {

const QString fencedCode = R"(```(?!`)\n*+(?=\s*[^\s`])(?<fenced>[\s\S]+?)\n*```)";

/// The pattern of an address. Quotation marks, emoji and the punctuation behind it don't belong to
/// it, and neither does the mark that closes the words around it.
QString address(const QString& closingMark = R"(\n)")
{
    const QString isOpen = "(?!" + closingMark + R"((?![\p{L}\p{N}_])))";
    const QString character = R"((?:[\p{L}\p{N}\x{200C}._:/?#@!$&'+,;=%-]|[*~](?=[\p{L}\p{N}])))";
    const QString mail = R"((?<![\w.+-])[A-Za-z0-9][\w.+-]*@[A-Za-z0-9-]+(?:\.[A-Za-z0-9-]+)+)";
    return R"((?:(?:https?://|(?<![\w@./-])www\.)(?:)" + isOpen + character + R"()+(?<![.,!?:;'])|)"
        + mail + ")";
}

/// The pattern of words between two pairs of a character, as in "**bold**".
QString betweenPairs(const QString& character, const QString& format)
{
    // A pair between blanks opens nothing, as in "2 ** 3", and neither does a row of pairs. A third
    // character belongs to the words, as in "***780#**".
    const QString opening = R"((?:(?<!%1)|\G)(?:(?<!\h)%1%1|%1%1(?!\h))(?!\h*%1%1|%1\h))";
    const QString closing = "%1%1(?:(?!%1)|(?=%1%1(?!%1)))";
    const QString words = "(?:" + address("%1%1") + R"(|`[^`\n]++`|(?!)" + closing + R"()[^\n])++)";
    return QString(opening + "(?<%2>" + words + ")" + closing).arg(character, format);
}

/// All marks within a line. Their groups are named like the formats.
const QRegularExpression& wordMarks()
{
    // Single stars mark words, but no size such as "10*20*30" and no code to dial as "*140*11#".
    static const QString betweenStars
        = R"((?<![\w*])\*(?![*\s#]|[\d*]+#)(?<italic>(?:[^*\n]++|\*\*)+?)(?<![*\s])\*(?![*#\w]))";
    // Single underscores mark words, but no name such as "_my_shop_".
    static const QString betweenUnderscores
        = R"((?<![\w@/.])_(?![\s_]|[A-Za-z0-9.]++_)(?<italic>[^_\n]++)(?<!\s)_(?!\w))";
    static const QStringList patterns { R"((?<!`)`(?<code>[^`\n]++)`(?!`))",
        "(?<address>" + address() + ")",
        R"(\[(?<label>[^\]\n]++)\]\((?<link>)" + linkAddress + R"()\))",
        betweenPairs(R"(\*)", "bold"), betweenPairs("~", "strike"),
        "(?|" + betweenPairs("_", "italic") + "|" + betweenStars + "|" + betweenUnderscores + ")" };
    static const QRegularExpression marks(
        patterns.join('|'), QRegularExpression::UseUnicodePropertiesOption);
    return marks;
}

/// Line breaks, blanks before them, and the marks of whole lines. The groups of lists are named
/// like their kinds; "next" is found when the next line has the number 1.
const QRegularExpression& lineMarks()
{
    static const QString list
        = R"((?<unchecked>[-*+]\h+\[ \])|(?<checked>[-*+]\h+\[[xX]\])|(?<bullet>[-*+])(?!\h+[-*+]\s)|)"
          R"((?<ordered>\d{1,9})\.(?:(?=.*\n1\. )(?<next>))?)";
    static const QRegularExpression marks(fencedCode + R"(\n?|\n|(?:^\h*+|(?<=^>\h))(?:)" + list
            + R"(|(?<heading>#{1,6})|>)\h+|^>$|\h+$)",
        QRegularExpression::MultilineOption);
    return marks;
}

/// Goes through a text from mark to mark.
template <typename OnText, typename OnMark>
void read(const QString& text, const QRegularExpression& marks, OnText onText, OnMark onMark)
{
    qsizetype end = 0;
    for (auto matches = marks.globalMatch(text); matches.hasNext();) {
        const auto mark = matches.next();
        if (mark.capturedStart() > end)
            onText(text.sliced(end, mark.capturedStart() - end));
        onMark(mark);
        end = mark.capturedEnd();
    }
    if (end < text.size())
        onText(text.sliced(end));
}

Attributes with(Attributes formats, const QString& format, const QVariant& value = true)
{
    formats.insert(format, value);
    return formats;
}

QString linkTo(const QString& address)
{
    if (address.startsWith("http"))
        return address;
    return (address.startsWith("www.") ? "https://" : "mailto:") + address;
}

/// The link, or none where it leads to something else than a page, a mail or a call.
QString safe(const QString& link)
{
    static const QStringList schemes { "http", "https", "mailto", "tel" };
    return schemes.contains(QUrl(link).scheme()) ? link : QString();
}

class LineReader {
public:
    explicit LineReader(bool isEdited)
        : m_isEdited(isEdited)
    {
    }

    QList<MarkdownLine> lines(const QString& markdown)
    {
        read(
            QString(markdown).replace("\r\n", "\n"), lineMarks(),
            [&](const QString& text) {
                const bool isHeading = m_line.kind.contains(Attribute::heading);
                m_line.words += words(text, isHeading ? with({}, Attribute::bold) : Attributes());
            },
            [&](const QRegularExpressionMatch& mark) { readLineMark(mark); });
        endLine();
        return m_lines;
    }

private:
    void endLine()
    {
        auto& words = m_line.words;
        if (!m_isEdited && !words.isEmpty() && words.first().text.trimmed().isEmpty())
            words.removeFirst();
        if (!m_line.kind.contains(Attribute::number))
            m_ones = 0;
        m_lines.append(std::exchange(m_line, {}));
    }

    void readLineMark(const QRegularExpressionMatch& mark)
    {
        if (mark.captured() == "\n")
            endLine();
        else if (m_isEdited)
            readEditedMark(mark);
        else if (mark.hasCaptured("fenced"))
            addCode(mark.captured("fenced"));
        else
            m_line.kind.insert(kindOf(mark));
    }

    /// The editor writes each line of a list with the number 1. One such line alone is text.
    void readEditedMark(const QRegularExpressionMatch& mark)
    {
        const bool isList = mark.hasCaptured("next")
            || (!m_lines.isEmpty() && m_lines.last().kind.contains(Attribute::list));
        if (isList && mark.captured() == "1. ")
            m_line.kind.insert(Attribute::list, ListKind::ordered);
        else
            m_line.words.append({ mark.captured(), {} });
    }

    void addCode(QString code)
    {
        if (!m_line.words.isEmpty())
            endLine();
        code.replace('\n', QChar(QChar::LineSeparator));
        m_line = { { { code, with({}, Attribute::code) } }, with({}, Attribute::codeBlock) };
        endLine();
    }

    Attributes kindOf(const QRegularExpressionMatch& mark)
    {
        if (mark.hasCaptured(Attribute::heading))
            return with({}, Attribute::heading);
        if (mark.hasCaptured(ListKind::ordered)) {
            const int number = mark.captured(ListKind::ordered).toInt();
            m_ones = number == 1 ? m_ones + 1 : 0;
            return { { Attribute::list, ListKind::ordered },
                { Attribute::number, std::max(number, m_ones) } };
        }
        for (const auto& list : { ListKind::bullet, ListKind::checked, ListKind::unchecked }) {
            if (mark.hasCaptured(list))
                return with({}, Attribute::list, list);
        }
        return {};
    }

    TextPiece words(const QString& text, const Attributes& formats) const
    {
        TextPiece words;
        read(
            text, wordMarks(), [&](const QString& text) { words.append({ text, formats }); },
            [&](const QRegularExpressionMatch& mark) { words += marked(mark, formats); });
        return words;
    }

    TextPiece marked(const QRegularExpressionMatch& mark, const Attributes& formats) const
    {
        const auto written = mark.captured();
        for (const auto& format : { Attribute::bold, Attribute::strike, Attribute::italic }) {
            if (mark.hasCaptured(format))
                return between(mark.captured(format), with(formats, format), written);
        }
        if (mark.hasCaptured("label"))
            return linked(mark.captured("label"), formats, mark.captured("link"));
        if (m_isEdited)
            return { { written, formats } };
        if (mark.hasCaptured("code"))
            return { { mark.captured("code"), with(formats, Attribute::code) } };
        return { { written, with(formats, Attribute::link, linkTo(written)) } };
    }

    /// Reads the text between two marks; with them, it is `written`.
    TextPiece between(const QString& text, const Attributes& formats, const QString& written) const
    {
        if (m_isEdited) {
            const auto inner = words(text, formats);
            const bool isWrittenSo = quillDeltaToMarkdown(RichText(inner)) == written;
            return isWrittenSo ? inner : TextPiece { { text, formats } };
        }
        // Some editors write "**bold **". The blank is not bold.
        const auto core = text.trimmed();
        const auto start = text.indexOf(core);
        TextPiece pieces { { text.first(start), {} } };
        pieces += words(core, formats);
        pieces.append({ text.sliced(start + core.size()), {} });
        pieces.removeIf([](const TextInsert& piece) { return piece.text.isEmpty(); });
        return pieces;
    }

    TextPiece linked(const QString& label, const Attributes& formats, const QString& link) const
    {
        if (m_isEdited)
            return { { label, with(formats, Attribute::link, link) } };
        auto pieces = words(label, formats);
        for (auto& piece : pieces)
            piece.attributes.insert(Attribute::link, safe(link));
        return pieces;
    }

    const bool m_isEdited;
    QList<MarkdownLine> m_lines;
    MarkdownLine m_line;
    /// How many lines one after the other have the number 1: the editor writes its lists so.
    int m_ones = 0;
};

}

QList<MarkdownLine> markdownLines(const QString& markdown)
{
    return LineReader(false).lines(markdown);
}

QList<MarkdownLine> editedLines(const QString& markdown)
{
    return LineReader(true).lines(markdown);
}

TextPiece withLinks(const TextInsert& piece)
{
    static const QRegularExpression addresses(
        address(), QRegularExpression::UseUnicodePropertiesOption);
    TextPiece pieces;
    read(
        piece.text, addresses,
        [&](const QString& text) { pieces.append({ text, piece.attributes }); },
        [&](const QRegularExpressionMatch& found) {
            const auto link = linkTo(found.captured());
            pieces.append({ found.captured(), with(piece.attributes, Attribute::link, link) });
        });
    return pieces;
}

QList<MarkdownPart> markdownParts(const QString& markdown)
{
    static const QRegularExpression fenced(fencedCode);
    static const QRegularExpression outerBreaks("^\\n+|\\n+$");
    QList<MarkdownPart> parts;
    read(
        markdown, fenced,
        [&](QString text) {
            if (!text.trimmed().isEmpty())
                parts.append({ text.remove(outerBreaks) });
        },
        [&](const auto& code) { parts.append({ code.captured("fenced"), true }); });
    return parts;
}

}

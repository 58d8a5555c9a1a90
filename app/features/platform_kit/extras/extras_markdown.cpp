#include "features/platform_kit/extras/extras_markdown.h"

#include "core/rich_text/markdown.h"
#include "core/rich_text/marks.h"

#include <QRegularExpression>
#include <QSet>

namespace palindorvex::platform_kit {

namespace {

/// These name the attributes by reference. On Windows, the names are made after the objects of this
/// file.
constexpr std::pair<const QString&, const char*> inlineMarks[]
    = { { Attribute::strike, "~~" }, { Attribute::italic, "*" }, { Attribute::bold, "**" } };

/// The document with only the formats that the markdown has. A bold text that is underlined in part
/// becomes one piece by that, and gets its marks only once.
RichText withKnownFormats(const RichText& document)
{
    TextPiece inserts;
    for (const auto& insert : document.inserts()) {
        Attributes known;
        for (const auto& name :
            { Attribute::bold, Attribute::italic, Attribute::strike, Attribute::link }) {
            if (const auto value = insert.attributes.value(name); value.toBool())
                known.insert(name, value);
        }
        inserts.append({ insert.text, known });
    }
    return RichText(inserts);
}

QString wrapInline(const QString& text, const Attributes& attributes)
{
    auto core = text.trimmed();
    if (core.isEmpty())
        return text;
    const auto start = text.indexOf(core);
    const auto before = text.first(start);
    const auto after = text.sliced(start + core.size());
    const auto link = attributes.value(Attribute::link).toString();
    if (!link.isEmpty() && !isSameUrlLink(core, link))
        core = "[" + core + "](" + escapedAddress(link) + ")";
    for (const auto& [name, mark] : inlineMarks) {
        if (attributes.value(name).toBool())
            core = mark + core + mark;
    }
    return before + core + after;
}

/// The marks that stand around a piece of text, and the formats that they mean.
struct Marks {
    QString opening;
    QString closing;
    Attributes attributes;
};

/// All marks that wrapInline() can put around a text. The longest come first, and no marks last.
QList<Marks> allMarks()
{
    QList<Marks> marks;
    for (int combination = 7; combination >= 0; --combination) {
        Attributes attributes;
        for (int i = 0; i < 3; ++i) {
            if (combination & (1 << i))
                attributes.insert(inlineMarks[i].first, true);
        }
        const auto around = wrapInline("x", attributes).split('x');
        marks.append({ around[0], around[1], attributes });
    }
    std::ranges::stable_sort(
        marks, std::greater(), [](const Marks& marks) { return marks.opening.size(); });
    return marks;
}

bool isMark(QChar character) { return character == u'*' || character == u'~'; }

/// Splits one line into pieces with their formats. Marks that nothing closes are text.
class LineReader {
public:
    explicit LineReader(const QString& line)
        : m_line(line)
    {
    }

    TextPiece read()
    {
        while (m_index < m_line.size()) {
            if (!readMarked())
                m_pieces.append({ m_line.mid(m_index++, 1), {} });
        }
        return m_pieces;
    }

private:
    bool readMarked()
    {
        static const auto marks = allMarks();
        if (!isMark(m_line[m_index]) && m_line[m_index] != u'[')
            return false;
        return std::ranges::any_of(marks, [this](const Marks& marks) {
            return rest(m_index).startsWith(marks.opening) && (readLink(marks) || readText(marks));
        });
    }

    bool readLink(const Marks& marks)
    {
        static const QRegularExpression link(
            "\\[((?:[^\\[\\]]|\\[[^\\[\\]]*\\])+|[^\\[]+?)\\]\\(" + linkAddress + "\\)");
        const auto match = link.match(m_line, m_index + marks.opening.size(),
            QRegularExpression::NormalMatch, QRegularExpression::AnchorAtOffsetMatchOption);
        if (!match.hasMatch() || !rest(match.capturedEnd()).startsWith(marks.closing))
            return false;
        auto attributes = marks.attributes;
        attributes.insert(Attribute::link, match.captured(2));
        take(match.captured(1), attributes, match.capturedEnd() + marks.closing.size());
        return true;
    }

    bool readText(const Marks& marks)
    {
        if (marks.opening.isEmpty())
            return false;
        const auto start = m_index + marks.opening.size();
        const auto end = closingOf(marks, start);
        if (end < 0)
            return false;
        take(m_line.mid(start, end - start), marks.attributes, end + marks.closing.size());
        return true;
    }

    /// The place of the marks that close the text from `start` on; -1 when nothing closes it.
    qsizetype closingOf(const Marks& marks, qsizetype start)
    {
        const auto first = std::ranges::find_if_not(m_line.begin() + start, m_line.end(), isMark);
        if (first == m_line.end() || first->isSpace() || m_unclosed.contains(marks.closing))
            return -1;
        auto end = first - m_line.begin();
        do
            end = m_line.indexOf(marks.closing, end + 1);
        while (end >= 0 && !canClose(marks, end));
        if (end < 0)
            m_unclosed.insert(marks.closing);
        return end;
    }

    bool canClose(const Marks& marks, qsizetype index) const
    {
        auto start = index;
        while (isMark(m_line[start - 1]))
            --start;
        if (m_line[start - 1].isSpace())
            return false;
        // Two stars are one mark, unless a second piece of italics begins between them.
        const auto end = start + 2;
        const bool isBoldMark = rest(start).startsWith(QLatin1StringView("**"))
            && (end == m_line.size() || !QStringView(u"*~[").contains(m_line[end]));
        return marks.closing != "*" || !isBoldMark;
    }

    void take(const QString& text, const Attributes& attributes, qsizetype end)
    {
        m_pieces.append({ text, attributes });
        m_index = end;
    }

    QStringView rest(qsizetype index) const { return QStringView(m_line).sliced(index); }

    const QString& m_line;
    qsizetype m_index = 0;
    TextPiece m_pieces;
    /// Closing marks that don't occur any more in this line.
    QSet<QString> m_unclosed;
};

}

QString markdownOf(const RichText& document)
{
    QString markdown;
    const auto known = withKnownFormats(document);
    for (const auto& insert : known.inserts()) {
        QStringList lines;
        for (const auto& line : insert.text.split('\n'))
            lines.append(wrapInline(line, insert.attributes));
        markdown += lines.join('\n');
    }
    return markdown.chopped(1);
}

RichText documentOf(const QString& markdown)
{
    TextPiece pieces;
    for (const auto& line : QString(markdown).replace("\r\n", "\n").split('\n'))
        pieces += LineReader(line).read() + TextPiece { { "\n", {} } };
    return RichText(pieces);
}

}

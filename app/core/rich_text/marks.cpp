#include "core/rich_text/marks.h"

#include "core/rich_text/addresses.h"
#include "core/rich_text/markdown.h"

#include <QRegularExpression>

namespace palindorvex {

namespace {

constexpr int hidden = -1;
bool isOfWord(QChar character) { return character.isLetterOrNumber() || character == u'_'; }

/// Goes through the words of a line once. Each mark is text until the one comes that ends it.
class WordReader {
public:
    WordReader(const QString& line, bool isEdited)
        : m_line(QChar() + line + QChar())
        , m_isEdited(isEdited)
    {
    }

    TextPiece words()
    {
        const auto addresses = addressesIn(m_line);
        while (m_index < m_line.size() - 1) {
            const auto character = m_line[m_index];
            if (addresses.contains(m_index)) {
                // Underscores belong to an address, unless they end words that they began.
                auto address = addresses.value(m_index);
                while (m_marks.contains(u"__") && address.endsWith(u"__"))
                    address.chop(2);
                m_index += address.size();
            } else if (character == u'*' || character == u'_' || character == u'~') {
                readRow();
            } else if (character == u'`') {
                readCode();
            } else if (character == u'[') {
                m_brackets.append(++m_index);
            } else if (character == u']') {
                readLink();
            } else {
                ++m_index;
            }
        }
        return pieces(1, m_index);
    }

private:
    QStringView part(qsizetype start, qsizetype end) const
    {
        return QStringView(m_line).sliced(start, end - start);
    }

    TextPiece pieces(qsizetype start, qsizetype end) const
    {
        TextPiece pieces;
        for (auto i = start; i < end; ++i) {
            if (m_looks[i] == hidden)
                continue;
            const auto& formats = m_formats[m_looks[i]];
            if (pieces.isEmpty() || pieces.last().attributes != formats)
                pieces.append({ {}, formats });
            pieces.last().text += m_line[i];
        }
        return pieces;
    }

    /// Gives the words from `start` to here a format, and hides the marks before and behind them.
    void show(qsizetype start, qsizetype before, qsizetype behind, const QString& format,
        const QVariant& value = true)
    {
        int last = hidden;
        for (auto i = start; i < m_index; ++i) {
            if (m_looks[i] == hidden)
                continue;
            if (m_looks[i] != last) {
                m_formats.append(m_formats[last = m_looks[i]]);
                m_formats.last().insert(format, value);
            }
            m_looks[i] = int(m_formats.size()) - 1;
        }
        std::fill_n(m_looks.begin() + start - before, before, hidden);
        std::fill_n(m_looks.begin() + m_index, behind, hidden);
        const auto written = part(start - before, m_index + behind);
        if (m_isEdited && quillDeltaToMarkdown(RichText(pieces(start, m_index))) != written) {
            // An editor would write this otherwise, so it stays as it is written.
            m_formats.append({ { format, value } });
            std::fill(m_looks.begin() + start, m_looks.begin() + m_index, m_formats.size() - 1);
        }
        m_index += behind;
        m_brackets.removeIf([&](qsizetype other) { return other >= start; });
        m_marks.removeIf([&](const auto& other) { return other.value() >= start; });
    }

    /// Reads code such as "`a*b`", which an editor leaves as it is written.
    void readCode()
    {
        const auto start = m_index + 1;
        m_index = std::max(start, m_line.indexOf('`', start));
        if (m_index > start && m_isEdited)
            ++m_index;
        else if (m_index > start)
            show(start, 1, 1, Attribute::code);
    }

    /// Reads a mark that ends the words since an equal one, begins words, or is text.
    void readMark(QStringView mark, bool mayBegin, bool mayEnd)
    {
        const auto start = m_marks.take(mark);
        if (start > 0 && mayEnd && !part(start, m_index).trimmed().isEmpty())
            return show(start, mark.size(), mark.size(),
                mark == u"**"       ? Attribute::bold
                    : mark == u"~~" ? Attribute::strike
                                    : Attribute::italic);
        m_index += mark.size();
        if (mayBegin)
            m_marks.insert(mark, m_index);
    }

    /// Reads a row of one character. Two are a mark, and a third belongs to the words, as in
    /// "***780#**". Four end one mark and begin the next, or are text as any longer row.
    void readRow()
    {
        auto end = m_index;
        while (m_line[end] == m_line[m_index])
            ++end;
        const auto length = end - m_index;
        const auto pair = part(m_index, std::min(m_index + 2, end));
        const bool isOpen = m_marks.contains(pair);
        // A pair between blanks begins nothing, as in "2 ** 3".
        const bool mayBegin
            = isOpen || !m_line[end].isSpace() || (length == 2 && !m_line[m_index - 1].isSpace());
        if (length > 3 && !isOpen)
            m_index = end;
        while (m_index < end) {
            if ((end - m_index) % 2 == 1 && (isOpen || end - m_index == 1))
                readSingle();
            else
                readMark(pair, mayBegin, true);
        }
    }

    /// Reads one star or underscore. They mark words from their start to their end, but neither
    /// names such as "_shop_" nor codes to dial such as "*780#".
    void readSingle()
    {
        const auto mark = part(m_index, m_index + 1);
        const auto before = m_line[m_index - 1];
        const auto after = m_line[m_index + 1];
        const auto words = part(m_marks.value(mark, m_index), m_index);
        const auto name = std::ranges::find_if_not(words, [](QChar character) {
            return character == u'.' || (character < u'\x80' && character.isLetterOrNumber());
        });
        const bool isName = name == words.end() ? mark == u"_" : *name == u'#';
        readMark(mark,
            mark != u"~" && !isOfWord(before) && !QStringView(u"@/.").contains(before)
                && !after.isSpace() && after != u'#',
            !isName && !before.isSpace() && !isOfWord(after) && after != u'#');
    }

    /// Reads a bracket that may end the words of a link: "](address)".
    void readLink()
    {
        static const QRegularExpression target("^\\]\\(" + linkAddress + "\\)");
        const auto start = m_brackets.isEmpty() ? m_index : m_brackets.takeLast();
        const auto next = m_line[m_index + 1] == u'(' ? m_line.indexOf("](", m_index + 1) : m_index;
        const auto link = target.match(m_line.mid(m_index, next < 0 ? -1 : next - m_index));
        if (start == m_index || !link.hasMatch()) {
            ++m_index;
            return;
        }
        show(start, 1, link.capturedLength(), Attribute::link, link.captured(1));
        m_brackets.clear();
    }

    /// The line between two null characters, so that each of its own has neighbours.
    const QString m_line;
    const bool m_isEdited;
    qsizetype m_index = 1;
    /// For each character, whether it is hidden, or which of the formats it has.
    std::vector<int> m_looks = std::vector<int>(m_line.size());
    QList<Attributes> m_formats { {} };
    /// Where the words begin behind marks and brackets that nothing has ended yet.
    QHash<QStringView, qsizetype> m_marks;
    QList<qsizetype> m_brackets;
};

/// Reads a line and its mark: "# ", "12. ", "- ", "- [x] " or "- [ ] ". Signs in a row, such as
/// "* * *", are text.
MarkdownLine readLine(QString line)
{
    static const QRegularExpression lineMark(
        R"(^\h*(?:(?<heading>#{1,6})|(?<ordered>\d{1,9})\.|(?<unchecked>[-*+]\h+\[ \])|)"
        R"((?<checked>[-*+]\h+\[[xX]\])|(?<bullet>[-*+])(?!\h+[-*+](?:\s|$)))\h+)");
    while (line.endsWith(' '))
        line.chop(1);
    MarkdownLine read { .isQuoted = line.startsWith("> ") || line == ">" };
    read.written = read.isQuoted ? line.sliced(1).trimmed() : line;
    const auto mark = lineMark.match(read.written);
    read.words = withLinks(WordReader(read.written.sliced(mark.capturedLength()), false).words());
    if (mark.hasCaptured(Attribute::heading)) {
        read.kind.insert(Attribute::heading, true);
        for (auto& piece : read.words)
            piece.attributes.insert(Attribute::bold, true);
    }
    if (mark.hasCaptured(ListKind::ordered))
        read.kind.insert(Attribute::number, mark.captured(ListKind::ordered));
    for (const auto& list :
        { ListKind::bullet, ListKind::ordered, ListKind::checked, ListKind::unchecked }) {
        if (mark.hasCaptured(list))
            read.kind.insert(Attribute::list, list);
    }
    return read;
}

/// Splits a text into lines and the code between fences ("```") that stands between them.
template <typename OnLines, typename OnCode>
void split(const QString& markdown, OnLines onLines, OnCode onCode)
{
    static const QRegularExpression fenced("(?s)```(?=\\s*+[^\\s`])(.+?)```");
    const auto text = QString(markdown).replace("\r\n", "\n");
    qsizetype end = 0;
    for (auto codes = fenced.globalMatch(text); codes.hasNext();) {
        const auto code = codes.next();
        onLines(text.sliced(end, code.capturedStart() - end).split('\n'));
        onCode(code.captured(1));
        end = code.capturedEnd();
    }
    onLines(text.sliced(end).split('\n'));
}

}

QList<MarkdownLine> markdownLines(const QString& markdown)
{
    QList<MarkdownLine> lines;
    // The editor gives each line of a numbered list the number 1.
    int ones = 0;
    const auto addLines = [&](const QStringList& written) {
        // The line breaks beside code belong to it.
        const bool isBehindCode = !lines.isEmpty() && written.first().isEmpty();
        for (const auto& text : written.sliced(isBehindCode ? 1 : 0)) {
            lines.append(readLine(text));
            auto& kind = lines.last().kind;
            ones = kind.value(Attribute::number).toString() == "1" ? ones + 1 : 0;
            if (ones > 1)
                kind.insert(Attribute::number, ones);
        }
    };
    split(markdown, addLines, [&](QString code) {
        static const QRegularExpression outerBreaks("^\\n+|\\n+$");
        if (!lines.isEmpty() && lines.last().written.isEmpty())
            lines.removeLast();
        code.remove(outerBreaks);
        const auto words = QString(code).replace('\n', QChar(QChar::LineSeparator));
        lines.append({ { { words, { { Attribute::code, true } } } },
            { { Attribute::codeBlock, true } }, code });
    });
    return lines;
}

TextPiece editedText(const QString& markdown)
{
    TextPiece text;
    Attributes kind;
    const auto addLines = [&](const QStringList& lines) {
        // The editor gives each line of a numbered list the number 1. One such line alone is text.
        const auto isFirst = [&](qsizetype i) { return lines.value(i).startsWith("1. "); };
        for (qsizetype i = 0; i < lines.size(); ++i) {
            if (i > 0)
                text.append({ "\n", std::exchange(kind, {}) });
            const bool isInList
                = (i > 0 || text.isEmpty()) && isFirst(i) && (isFirst(i - 1) || isFirst(i + 1));
            if (isInList)
                kind.insert(Attribute::list, ListKind::ordered);
            text += WordReader(lines[i].sliced(isInList ? 3 : 0), true).words();
        }
    };
    split(markdown, addLines, [&](const auto& code) { text.append({ "```" + code + "```", {} }); });
    text.append({ "\n", kind });
    return text;
}

}

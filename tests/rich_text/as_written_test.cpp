/*
 * Writes random texts from numbered seeds, turns each into Markdown and checks that the editor,
 * the copied text, the preview, the bubble and the detail page agree on words and formats.
 * `Writer` makes the lines, `documentOf` joins them into a document, and the helpers after it
 * bring each result into one comparable form, without differences in blanks. A second test feeds
 * repeated fragments of markup to the same readers and compares the time for a short and a long
 * text.
 */
#include "core/rich_text/markdown.h"
#include "core/rich_text/markdown_view.h"
#include "core/text/isolation.h"
#include "features/history/detail/message_text.h"
#include "features/rooms/bubble/broken_text.h"
#include "harness/test.h"

#include <QRandomGenerator>
#include <QTextBlock>
#include <QTextDocument>
#include <QTextList>

using namespace palindorvex;

namespace {

/// A line that somebody has written in the editor.
struct Line {
    /// What was typed before the words and looks like the mark of a list, such as "101. ".
    QString typedMark;
    TextPiece words;
    // Formats of the line as a whole, such as its list or code block, as opposed to those of its
    // words.
    Attributes kind;

    bool isFirst() const
    {
        return typedMark == "1. " || kind.value(Attribute::list) == ListKind::ordered;
    }
    // True for a typed "1. " next to another one or next to an ordered line. Two ordered lines
    // without a typed mark are simply one list, and the last condition lets them pass.
    bool isTypedBeside(const Line& other) const
    {
        return isFirst() && other.isFirst() && !(typedMark + other.typedMark).isEmpty();
    }
};

/// Writes texts as shops, channels and their customers do.
class Writer {
public:
    // The same seed gives the same text, so a seed printed with a fault is enough to write that
    // text again.
    explicit Writer(quint32 seed)
        : m_random(seed)
    {
    }

    QList<Line> text()
    {
        QList<Line> lines;
        // `below(7)` gives 0 to 6, so one to seven lines are written. Some may be dropped below,
        // but the first one stays.
        for (int i = below(7); i >= 0; --i) {
            lines.append(line());
            // The editor gives each line of a list the number 1, so nobody can tell a typed 1
            // beside it from the list.
            if (lines.size() > 1 && lines.last().isTypedBeside(lines[lines.size() - 2]))
                lines.removeLast();
        }
        return lines;
    }

private:
    // The limit itself is not reached, and it has to be above 0.
    int below(int limit) { return int(m_random.bounded(limit)); }
    QString oneOf(const QStringList& texts) { return texts[below(int(texts.size()))]; }

    // Out of ten lines, on average one is empty, one consists of signs that look like markup, two
    // belong to lists, two begin with a typed mark, and the rest are words or, now and then, code.
    Line line()
    {
        // The ordered kind is listed three times so that it makes up half of the lists, which
        // gives numbering a chance to run over several lines.
        static const QStringList lists { ListKind::bullet, ListKind::ordered, ListKind::ordered,
            ListKind::ordered, ListKind::checked, ListKind::unchecked };
        switch (below(10)) {
        case 0:
            return {};
        case 1:
            return { .words = { { oneOf({ "*****", "__________", "* * *", "***", "- - -",
                                      "~~~~~~~~~~", "۱۰*۲۰*۳۰", "-----", "2 ** 3" }),
                         {} } } };
        case 2:
        case 3:
            return { .words = words(), .kind = { { Attribute::list, oneOf(lists) } } };
        case 4:
        case 5:
            return { .typedMark = oneOf({ "1. ", "2. ", "101. ", "105. ", "- " }),
                .words = words() };
        case 6:
            // One in four of these becomes a code block; the others fall through to plain words.
            if (below(4) == 0)
                return { .words = { { "x = a*b*c; **y** __z__", {} } },
                    .kind = { { Attribute::codeBlock, true } } };
            [[fallthrough]];
        default:
            return { .words = words() };
        }
    }

    TextPiece words()
    {
        TextPiece words { { oneOf({ "رز", "Rose", "🌹", "«لاله»", "۴۵۰ هزار تومان" }), {} } };
        for (int i = below(5); i > 0; --i) {
            // A format begins at a word, or takes the blank before it along.
            const bool isBlankWithin = below(3) == 0;
            const auto formats = this->formats();
            // The blank goes either into this unformatted piece or to the front of the formatted
            // one, and not into both.
            words.append({ isBlankWithin ? "" : oneOf({ " ", " ", " ", "، ", ": «", " (" }), {} });
            words.append({ isBlankWithin ? " " + run(formats) : run(formats), formats });
            // Now and then a lone bold blank follows, a format without a word to carry it.
            if (below(12) == 0)
                words.append({ " ", { { Attribute::bold, true } } });
        }
        return words;
    }

    Attributes formats()
    {
        static const QStringList links { "https://x.ir", "https://other.ir/a_b?c=1*2*3",
            "https://x.ir/(a)" };
        // A link or code stands alone, each in one of 14 cases. Otherwise bold, italic and strike
        // are drawn separately, so they can occur together or not at all.
        const int kind = below(14);
        if (kind == 0)
            return { { Attribute::link, oneOf(links) } };
        if (kind == 1)
            return { { Attribute::code, true } };
        Attributes formats;
        for (const auto& format : { Attribute::bold, Attribute::italic, Attribute::strike }) {
            if (below(4) == 0)
                formats.insert(format, true);
        }
        return formats;
    }

    QString run(const Attributes& formats)
    {
        static const QStringList plain { "سلام", "می‌خواهم", "Rose", "450,000", "۴۵۰/۰۰۰",
            "[فوری]", "(تازه)", "9~12 و 14~18", "~200", "2*3*4", "5 * 6", "*780#", "*140*11#",
            "رایگان*", "snake_case_name", "🏳️‍🌈", "1️⃣", "50%", "#خبر", "تخفیف!", "<b>",
            "a/b", "\\", "|" };
        static const QStringList addresses { "@_sara_shop_", "@my_shop", "_my_shop_", "#news_1",
            "/start", "https://x.ir/a_b-c", "https://x.ir/shop?a=1&b=2#c", "www.x.ir/ab",
            "info@x.ir", "https://instagram.com/sara_" };
        if (formats.contains(Attribute::code))
            return oneOf({ "a*b*c", "**x**", "[a](b)", "x_y" });
        QStringList words;
        const bool isLink = formats.contains(Attribute::link);
        // One to three words. A link's words come from the plain list, so no address stands inside
        // a link; other words are addresses in one of three cases.
        for (int i = below(3); i >= 0; --i)
            words.append(oneOf(isLink || below(3) ? plain : addresses));
        return words.join(' ');
    }

    QRandomGenerator m_random;
};

// The kind of a line is attached to its closing line break, where this document format keeps it,
// and the typed mark goes in as ordinary text.
RichText documentOf(const QList<Line>& lines)
{
    TextPiece document;
    for (const auto& line : lines)
        document += TextPiece { { line.typedMark, {} } } + line.words
            + TextPiece { { "\n", line.kind } };
    return RichText(document);
}

/// The lines that have words, each without the blanks around and between them.
QString linesWithWords(QString text)
{
    QStringList lines;
    for (const auto& line :
        withoutIsolates(text.replace(QChar(QChar::LineSeparator), '\n')).split('\n')) {
        if (const auto words = line.simplified(); !words.isEmpty())
            lines.append(words);
    }
    return lines.join('\n');
}

/// The words that look special, each with its formats. An address that is a link only to itself is
/// nothing special.
QStringList formattedWords(const TextPiece& text)
{
    QStringList words;
    QStringList last;
    for (const auto& insert : text) {
        // Blanks are dropped, because a format that takes in the blank beside a word looks the
        // same as one that doesn't.
        const auto written = withoutIsolates(insert.text).remove(' ');
        QStringList formats;
        for (const auto& format : { Attribute::bold, Attribute::italic, Attribute::strike }) {
            if (insert.attributes.contains(format))
                formats.append(format);
        }
        const auto link = insert.attributes.value(Attribute::link).toString();
        if (!link.isEmpty() && !link.endsWith(written))
            formats.append(escapedAddress(link));
        // Leaves before `last` changes, so a blank between two bold pieces doesn't part them: bold
        // "a", a blank and bold "b" give "bold: ab".
        if (written.trimmed().isEmpty())
            continue;
        if (formats == last && !formats.isEmpty())
            words.last() += written;
        else if (!formats.isEmpty())
            words.append(formats.join(' ') + ": " + written);
        last = formats;
    }
    return words;
}

/// The lines of a page, with the signs that it draws before them.
QString linesOf(const QString& html)
{
    QTextDocument page;
    page.setHtml(html);
    QStringList lines;
    // The text of a line lacks the sign that its list draws, so one is put before it. Check boxes
    // are characters in the text and are turned into their marks afterwards.
    for (auto line = page.begin(); line.isValid(); line = line.next())
        lines.append((line.textList() ? "- " : "") + line.text());
    return linesWithWords(lines.join('\n').replace("☑", "- [x]").replace("☐", "- [ ]"));
}

}

/// Whatever people write, all who show it show the same.
class AsWrittenTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void isShownAsWritten();
    void isReadQuickly_data();
    void isReadQuickly();
};

// Builds the expected text from the lines themselves, and not from the Markdown, so an error in
// writing the Markdown shows up as well.
void AsWrittenTest::isShownAsWritten()
{
    // Counts faults by place over all seeds, so one run shows how common each is. The first eight
    // of each place are printed in full.
    QHash<QString, int> faults;
    for (quint32 seed = 0; seed < 3'000; ++seed) {
        const auto written = Writer(seed).text();
        const auto document = documentOf(written);
        const auto markdown = quillDeltaToMarkdown(document);

        QStringList lines;
        QStringList words;
        int number = 0;
        for (const auto& line : written) {
            const bool isNumbered = line.kind.value(Attribute::list) == ListKind::ordered;
            // Counts along an ordered list and starts over after any other line: two ordered
            // lines, a plain one and an ordered one give 1, 2, 0, 1.
            number = isNumbered ? number + 1 : 0;
            auto kind = line.kind;
            kind.insert(Attribute::number, number);
            words.append(plainTextOf(line.words));
            lines.append(listMark(kind) + line.typedMark + words.last());
        }
        const auto text = linesWithWords(lines.join('\n'));
        const auto formats = formattedWords(document.inserts());

        const auto compare = [&](const QString& place, const auto& shown, const auto& expected) {
            if (shown == expected)
                return;
            if (++faults[place] <= 8)
                qWarning().noquote() << place << seed << "\n"
                                     << markdown << "\n--- shown\n"
                                     << shown << "\n--- expected\n"
                                     << expected;
        };
        const auto edited = markdownToQuillDocument(markdown);
        // Reading the Markdown into the editor and writing it out again must give back the very
        // same text.
        compare("editor", quillDeltaToMarkdown(edited), markdown);
        if (!markdown.contains('`'))
            compare("editor's formats", formattedWords(edited.inserts()), formats);
        compare("copy", linesWithWords(plainMarkdown(markdown)), text);
        // The preview is one run of words without list marks, so the lines are joined by blanks.
        compare("preview", linesWithWords(stripMd(markdown)), linesWithWords(words.join(' ')));

        const auto bubble = rooms::messageText(markdown).words;
        compare("bubble", linesWithWords(bubble.plainText()), linesWithWords(words.join('\n')));
        compare("bubble's formats", formattedWords(bubble.inserts()), formats);

        QStringList details;
        for (const auto& block : history::textBlocks(markdown)) {
            // Code is taken as it stands, while other blocks pass through HTML and back, which
            // tests what the page would draw.
            const bool isCode = block.kind == history::TextBlock::Code;
            details.append(isCode ? block.text : linesOf(markdownToHtml(block.text)));
        }
        compare("details", linesWithWords(details.join('\n')), text);
    }
    if (!faults.isEmpty())
        qWarning() << faults;
    QVERIFY(faults.isEmpty());
}

void AsWrittenTest::isReadQuickly_data()
{
    QTest::addColumn<QString>("start");
    QTest::addColumn<QString>("repeated");
    // Each fragment is repeated to fill the text: marks that open and don't close, stray brackets,
    // beginnings of addresses, and characters that are invisible or change direction.
    for (const char* repeated : { "*a", "**a", "*a**", "_a ", "~~a~~", "[", "]", "](", "[a](b",
             "[*a*](b)", "`a", "``` ", "\n", "1.\n", "- a\n", "> ", "a.", "a@", "a@b.c ", "www.",
             "https://a.", ":a", "1 ", "۱-", "\u200c", "\u202e", "1️⃣" })
        QTest::newRow(repeated) << QString() << QString(repeated);
    // In these rows something is opened once at the start, and the repeated part then fills it.
    QTest::newRow("a gap in code") << "```a" << "\n";
    QTest::newRow("brackets in a link") << "[a](" << "(";
    QTest::newRow("a long label") << "[" << "*a* ";
}

/// Strangers can send texts made of anything. The time to read and to lay out one grows with its
/// length, and not faster.
void AsWrittenTest::isReadQuickly()
{
    QFETCH(QString, start);
    QFETCH(QString, repeated);
    // The repeats are cut to the length wanted, so "[a](b" with its 5 characters is repeated 1,600
    // times for 8,000. The ending holds marks that could close what the repeats have opened.
    const auto timeOf = [&](int length) {
        const auto text
            = start + repeated.repeated(length / repeated.size()) + "b```](http://x.ir)";
        // This clock counts the processor time of the program, so waiting for other programs
        // doesn't distort the result.
        const auto began = std::clock();
        const auto shown = rooms::messageText(text);
        const rooms::BrokenText lines(shown, { QGuiApplication::font(), 24 }, 500);
        stripMarkdown(text);
        markdownToQuillDocument(text);
        history::textBlocks(text);
        return double(std::clock() - began) / CLOCKS_PER_SEC;
    };
    const auto few = timeOf(8'000);
    const auto many = timeOf(64'000);
    // The text is eight times as long, so steady growth takes about 8 times as long and squared
    // growth about 64 times; 24 lies between them. Below 0.2 seconds the ratio is ignored, because
    // such short times vary too much. With 0.02 s for the short text, 0.4 s passes and 0.5 s
    // fails.
    QVERIFY2(many < 0.2 || many < 24 * few, qPrintable(QString("%1 s, %2 s").arg(few).arg(many)));
}

PALINDORVEX_TEST(AsWrittenTest)
#include "as_written_test.moc"

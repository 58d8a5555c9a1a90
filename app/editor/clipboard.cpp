#include "editor/clipboard.h"

#include "core/rich_text/html.h"
#include "core/rich_text/styling.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QMimeData>
#include <QRegularExpression>
#include <QUrl>

namespace palindorvex::editor {

namespace {

/// The type under which this program finds its own texts exactly as they were copied; HTML loses
/// spaces.
const QString ownFormat = "application/x-palindorvex-text";

/// The longest HTML that is read. More takes longer than a person should wait, and such a page is
/// pasted as plain text.
constexpr qsizetype mostHtml = 400'000;

/// Whether files were copied, in a file manager. It gives their addresses as text, too.
bool hasFiles(const QMimeData& copied)
{
    const auto addresses = copied.urls();
    return !addresses.isEmpty() && std::ranges::all_of(addresses, &QUrl::isLocalFile);
}

/// Pages set paragraphs apart by their look alone, which no message has. Where the plain form of
/// the copied text has an empty line, this one gets it too.
RichText withEmptyLines(RichText text, const QString& plain)
{
    static const QRegularExpression gap("\\n\\s*\\n");
    QSet<QString> beginnings;
    for (const auto& paragraph : plain.split(gap).sliced(1))
        beginnings.insert(paragraph.section('\n', 0, 0).simplified());
    const auto lines = text.plainText().split('\n');
    auto start = text.length() + 1;
    for (auto i = lines.size() - 1; i > 0; --i) {
        start -= lines[i].size() + 1;
        const auto words = lines[i].simplified();
        if (!words.isEmpty() && !lines[i - 1].trimmed().isEmpty() && beginnings.contains(words))
            text.replace(start, 0, { { "\n", {} } });
    }
    return text;
}

std::optional<RichText> readOwn(const QMimeData& copied)
{
    try {
        return fromJson<RichText>(parseJson(copied.data(ownFormat)));
    } catch (const ParseError&) {
        return {};
    }
}

}

void copyToClipboard(const RichText& text)
{
    auto* copied = new QMimeData;
    copied->setText(text.plainText().chopped(1));
    copied->setHtml(toHtml(text));
    copied->setData(ownFormat, toBytes(toJson(text)));
    QGuiApplication::clipboard()->setMimeData(copied);
}

std::optional<RichText> textOnClipboard()
{
    const auto* copied = QGuiApplication::clipboard()->mimeData();
    if (!copied || hasFiles(*copied))
        return {};
    if (auto own = readOwn(*copied))
        return own;
    const auto plain = plainTextOnClipboard();
    const auto html = copied->html();
    // The cells of a spreadsheet are read as plain text: a table would put each on a line of its
    // own.
    if (html.size() <= mostHtml && (plain.isEmpty() || !isTable(html))) {
        // A copied picture has HTML too, without a word in it.
        if (auto text = fromHtml(html); text.length() > 1)
            return withEmptyLines(text, plain);
    }
    return plain.isEmpty() ? std::nullopt : std::optional(RichText({ { plain + "\n", {} } }));
}

QString plainTextOnClipboard()
{
    const auto* copied = QGuiApplication::clipboard()->mimeData();
    if (!copied || hasFiles(*copied))
        return {};
    auto text = cleanText(copied->text());
    // A spreadsheet ends even a single cell with a line break.
    if (copied->hasHtml() && text.endsWith('\n'))
        text.chop(1);
    return text;
}

}

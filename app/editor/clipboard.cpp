#include "editor/clipboard.h"

#include "core/rich_text/html.h"
#include "core/rich_text/styling.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QMimeData>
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
    if (copied->hasHtml() && copied->html().size() <= mostHtml) {
        // A copied picture has HTML too, without a word in it.
        if (auto text = fromHtml(copied->html()); text.length() > 1)
            return text;
    }
    const auto text = cleanText(copied->text());
    return text.isEmpty() ? std::nullopt : std::optional(RichText({ { text + "\n", {} } }));
}

QString plainTextOnClipboard()
{
    const auto* copied = QGuiApplication::clipboard()->mimeData();
    return copied && !hasFiles(*copied) ? copied->text() : QString();
}

}

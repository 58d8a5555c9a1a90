#include "core/rich_text/copied_words.h"

#include "core/text/isolation.h"
#include "core/text/whole_emoji.h"

#include <QGuiApplication>
#include <QMimeData>

namespace palindorvex {

namespace {

bool isOurs(const QClipboard& clipboard, QClipboard::Mode mode)
{
    return mode == QClipboard::Selection ? clipboard.ownsSelection() : clipboard.ownsClipboard();
}

}

CopiedWords::CopiedWords(QObject* parent)
    : QObject(parent)
{
    connect(QGuiApplication::clipboard(), &QClipboard::changed, this, &CopiedWords::clean);
}

void CopiedWords::clean(QClipboard::Mode mode)
{
    auto* clipboard = QGuiApplication::clipboard();
    if (!m_reader || !m_reader->hasActiveFocus() || !isOurs(*clipboard, mode))
        return;
    const auto* copied = clipboard->mimeData(mode);
    const auto words = withEmojiAsIn(m_written, withoutIsolates(copied->text()));
    if (words == copied->text())
        return;
    auto* clean = new QMimeData;
    clean->setText(words);
    clean->setHtml(withEmojiAsIn(m_written, withoutIsolates(copied->html())));
    clipboard->setMimeData(clean, mode);
}

}

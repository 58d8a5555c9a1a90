/*
 * Collects the files for a ticket from the file dialog or from a drop. Both ways build TicketFile
 * values and pass them to add, which filters them, applies the limit and numbers them. Later
 * removal goes by these numbers.
 */
#include "features/support/files/ticket_files.h"

#include "core/design/toasts.h"
#include "core/system/file_choice.h"
#include "core/text/persian_format.h"
#include "core/text/text.h"

#include <QCoroFuture>
#include <QFileInfo>
#include <QPointer>

namespace palindorvex::support {

namespace {

const QStringList accepted { "jpg", "jpeg", "png", "pdf", "txt", "zip" };

bool isAccepted(const TicketFile& file)
{
    return accepted.contains(file.name.section('.', -1).toLower());
}

}

QString TicketFile::icon() const { return FileKind::of(name).icon; }

bool TicketFile::isReadable() const
{
    // Bytes are already in memory and count as readable. A path must lead to a readable file, so a
    // folder fails.
    const auto* path = std::get_if<QString>(&source);
    return !path || (QFileInfo(*path).isFile() && QFileInfo(*path).isReadable());
}

TicketFiles::TicketFiles(std::shared_ptr<engine::FileSelector> selector)
    : m_selector(std::move(selector))
{
}

QCoro::Task<> TicketFiles::choose()
{
    // The page can be gone before the dialog is answered; the chosen files are then dropped.
    const QPointer self(this);
    const auto paths = co_await chooseFiles(*m_selector, text("پیوست فایل", "Attach file"),
        { text("فایل‌ها", "Files"), accepted }, true);
    QList<TicketFile> files;
    for (const auto& path : paths)
        files.append({ .name = QFileInfo(path).fileName(), .source = path });
    if (self)
        add(files);
}

void TicketFiles::drop(const QVariantList& files)
{
    QList<TicketFile> dropped;
    for (const auto& file : files) {
        const auto values = file.toMap();
        dropped.append(
            { .name = values["name"].toString(), .source = values["bytes"].toByteArray() });
    }
    add(dropped);
}

void TicketFiles::add(QList<TicketFile> files)
{
    const auto isUnfit
        = [](const TicketFile& file) { return !isAccepted(file) || !file.isReadable(); };
    // Unfit files go first, so that they take no place within the limit. At most one of the two
    // warnings is shown.
    if (files.removeIf(isUnfit) > 0)
        warningDialog(text(
            "بعضی فایل‌ها خونده نشدن یا مجاز نیستن و اضافه نشدن.",
            "Some files can't be read or aren't allowed, and were left out."));
    else if (count() + files.size() > most)
        warningDialog(text(
            "حداکثر ۵ فایل می‌شه پیوست کرد؛ بقیه اضافه نشدن.",
            "You can attach up to 5 files; the rest were left out."));
    // Keeps the first files that still fit: with two places left, four new files are cut to the
    // first two.
    files.resize(std::min<qsizetype>(files.size(), most - count()));
    for (auto& file : files)
        file.id = ++m_lastId;
    m_files.append(files);
    Q_EMIT changed();
}

void TicketFiles::remove(int id)
{
    m_files.remove(id);
    Q_EMIT changed();
}

void TicketFiles::removeSent(const QList<TicketFile>& sent)
{
    // Removes just the files in the given list, so those attached in the meantime stay.
    for (const auto& file : sent)
        m_files.remove(file.id);
    Q_EMIT changed();
}

}

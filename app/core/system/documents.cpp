#include "core/system/documents.h"

#include "core/network/http_client.h"
#include "core/system/addresses.h"

#include <QDir>
#include <QFile>
#include <QRegularExpression>
#include <QStandardPaths>
#include <QTemporaryDir>

namespace palindorvex {

namespace {

/// Deletes the documents that were opened more than three days ago. They are read-only: what the
/// user has saved beside them stays.
void deleteOld(const QString& folder)
{
    const auto oldest = QDateTime::currentDateTime().addDays(-3);
    for (const auto& own : QDir(folder).entryInfoList(QDir::Dirs | QDir::NoDotAndDotDot)) {
        for (const auto& file : QDir(own.filePath()).entryInfoList(QDir::Files | QDir::Hidden)) {
            if (!file.permission(QFile::WriteOwner) && file.lastModified() < oldest)
                removeFile(file.filePath());
        }
        // A folder that still holds a file stays.
        QDir().rmdir(own.filePath());
    }
}

/// The path for a file of that name in a new folder of its own, so that no other document is
/// written over. Other users of this computer can't look into that folder.
QString newPath(const QString& name)
{
    const auto folder
        = QStandardPaths::writableLocation(QStandardPaths::CacheLocation) + "/documents";
    deleteOld(folder);
    QDir().mkpath(folder);
    QTemporaryDir own(folder + "/XXXXXX");
    own.setAutoRemove(false);
    return own.isValid() ? own.filePath(safeFileName(name)) : QString();
}

bool write(const QString& path, const QByteArray& bytes)
{
    QFile file(path);
    return file.open(QIODevice::WriteOnly) && file.write(bytes) == bytes.size() && file.flush();
}

/// Downloads a file, without the session's token: the address may be anybody's.
QCoro::Task<bool> load(QUrl address, QString path)
{
    QFile file(path);
    if (!file.open(QIODevice::WriteOnly))
        co_return false;
    HttpRequest request { .path = address.toString(QUrl::FullyEncoded) };
    bool isWritten = true;
    request.onData
        = [&](const QByteArray& data) { isWritten = isWritten && file.write(data) == data.size(); };
    HttpClient client;
    const auto loaded = co_await client.send(std::move(request));
    const bool isWhole = loaded && isWritten && file.flush();
    if (!isWhole)
        file.remove();
    co_return isWhole;
}

/// The path of the document on this device, where it is put if need be; empty when that fails.
QCoro::Task<QString> localFile(Document document)
{
    if (QFileInfo(document.path).isFile())
        co_return document.path;
    const QUrl address(document.address);
    const bool isOnline = address.scheme() == "https" || address.scheme() == "http";
    if (document.bytes.isEmpty() && !isOnline)
        co_return QString();
    const auto path = newPath(document.name);
    const bool isThere
        = document.bytes.isEmpty() ? co_await load(address, path) : write(path, document.bytes);
    if (!isThere)
        co_return QString();
    markAsForeign(path);
    co_return path;
}

bool openFile(const QString& path)
{
    // The program deletes the file some day. Whoever works on it is thus asked to save it
    // elsewhere.
    QFile::setPermissions(path, QFile::ReadOwner);
    const QFileInfo file(path);
    const auto shown = isProgram(file.fileName()) ? file.absolutePath() : file.absoluteFilePath();
    return Container::current().read(urlLauncherProvider)->open(QUrl::fromLocalFile(shown));
}

}

void markAsForeign([[maybe_unused]] const QString& path)
{
#ifdef Q_OS_WIN
    QFile mark(path + ":Zone.Identifier");
    if (mark.open(QIODevice::WriteOnly))
        mark.write("[ZoneTransfer]\r\nZoneId=3\r\n");
#endif
}

bool removeFile(const QString& path)
{
    return QFile::setPermissions(path, QFile::ReadOwner | QFile::WriteOwner) && QFile::remove(path);
}

QString safeFileName(const QString& name)
{
    static const QRegularExpression folders(
        "^.*[/\\\\]", QRegularExpression::DotMatchesEverythingOption);
    // Control characters, those that turn the reading direction round, and what Windows forbids.
    static const QRegularExpression special(
        "[\\x00-\\x1f\\x7f\\x{200e}\\x{200f}\\x{202a}-\\x{202e}\\x{2066}-\\x{2069}<>:\"|?*]");
    static const QRegularExpression outerDots("^[. ]+|[. ]+$");
    static const QRegularExpression device(
        "^(con|prn|aux|nul|com[0-9]|lpt[0-9])(\\.|$)", QRegularExpression::CaseInsensitiveOption);
    auto safe = name;
    safe.remove(folders).remove(special).remove(outerDots);
    if (safe.isEmpty() || device.match(safe).hasMatch())
        safe.prepend("file-");
    // File systems take 255 bytes, and a letter may need three.
    return safe.right(80);
}

bool isProgram(const QString& fileName)
{
    static const QSet<QString> endings { "exe", "com", "bat", "cmd", "msi", "msp", "mst", "msix",
        "msixbundle", "msu", "appx", "appxbundle", "appinstaller", "application", "appref-ms",
        "scr", "pif", "cpl", "dll", "sys", "ocx", "drv", "ps1", "ps1xml", "psc1", "psd1", "psm1",
        "vb", "vbe", "vbs", "js", "jse", "mjs", "ws", "wsc", "wsf", "wsh", "sct", "hta", "jar",
        "jnlp", "lnk", "url", "website", "reg", "inf", "scf", "msc", "gadget", "chm", "hlp",
        "diagcab", "settingcontent-ms", "search-ms", "searchconnector-ms", "library-ms", "rdp",
        "iqy", "slk", "theme", "themepack", "deskthemepack", "iso", "img", "vhd", "vhdx", "sh",
        "bash", "csh", "zsh", "fish", "run", "bin", "appimage", "desktop", "deb", "rpm",
        "flatpakref", "py", "pyw", "pyz", "pl", "rb", "php", "command", "app", "dmg", "pkg", "scpt",
        "workflow", "xll", "action", "tool" };
    return endings.contains(fileName.section('.', -1).toLower());
}

QCoro::Task<bool> downloadDocument(Document document)
{
    const auto path = co_await localFile(document);
    co_return (!path.isEmpty() && openFile(path)) || openWebPage(QUrl(document.address));
}

}

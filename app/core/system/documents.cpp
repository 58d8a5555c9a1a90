#include "core/system/documents.h"

#include "core/network/http_client.h"
#include "core/system/addresses.h"

#include <QDir>
#include <QFile>
#include <QRegularExpression>
#include <QTemporaryDir>

namespace palindorvex {

namespace {

/// The path for a file of that name in a new folder of its own, so that no other document is
/// written over, and no other user of this computer reads it.
QString temporaryPath(const QString& name)
{
    QTemporaryDir folder(QDir::tempPath() + "/palindorvex-document");
    folder.setAutoRemove(false);
    return folder.isValid() ? folder.filePath(safeFileName(name)) : QString();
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
    const auto path = temporaryPath(document.name);
    const bool isThere
        = document.bytes.isEmpty() ? co_await load(address, path) : write(path, document.bytes);
    co_return isThere ? path : QString();
}

bool openFile(const QString& path)
{
#ifdef Q_OS_WIN
    // Windows and Office trust a file without this mark, and offer to run its macros.
    QFile mark(path + ":Zone.Identifier");
    if (mark.open(QIODevice::WriteOnly))
        mark.write("[ZoneTransfer]\r\nZoneId=3\r\n");
#endif
    const QFileInfo file(path);
    const auto shown = isProgram(file.fileName()) ? file.absolutePath() : file.absoluteFilePath();
    return Container::current().read(urlLauncherProvider)->open(QUrl::fromLocalFile(shown));
}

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
        "msixbundle", "appx", "appxbundle", "appinstaller", "application", "appref-ms", "scr",
        "pif", "cpl", "dll", "sys", "ocx", "drv", "ps1", "ps1xml", "psc1", "psd1", "psm1", "vb",
        "vbe", "vbs", "js", "jse", "mjs", "ws", "wsc", "wsf", "wsh", "sct", "hta", "jar", "jnlp",
        "lnk", "url", "website", "reg", "inf", "scf", "msc", "gadget", "chm", "hlp", "diagcab",
        "settingcontent-ms", "search-ms", "library-ms", "iso", "img", "vhd", "vhdx", "sh", "bash",
        "csh", "zsh", "fish", "run", "bin", "appimage", "desktop", "deb", "rpm", "flatpakref", "py",
        "pyw", "pyz", "pl", "rb", "php", "command", "app", "dmg", "pkg", "scpt", "workflow", "xll",
        "action", "tool" };
    return endings.contains(fileName.section('.', -1).toLower());
}

QCoro::Task<bool> downloadDocument(Document document)
{
    const auto path = co_await localFile(document);
    co_return (!path.isEmpty() && openFile(path)) || openWebPage(QUrl(document.address));
}

}

#include "engine/running_program.h"

#include "engine/embedding.h"

#include <QCryptographicHash>
#include <QDir>
#include <QGuiApplication>
#include <QLocalSocket>
#include <QLockFile>
#include <QLoggingCategory>
#include <QStandardPaths>

#ifdef Q_OS_WIN
#include <qt_windows.h>
#endif

namespace palindorvex::engine {

namespace {

Q_LOGGING_CATEGORY(log, "palindorvex.engine")

QString dataFolder()
{
    return QStandardPaths::writableLocation(QStandardPaths::AppLocalDataLocation);
}

/// The name under which the running program can be reached. Each user has one of their own, and so
/// has each home that a test uses.
QString serverName()
{
    const auto hash = QCryptographicHash::hash(dataFolder().toUtf8(), QCryptographicHash::Sha1);
    return "palindorvex-" + QString::fromLatin1(hash.toHex());
}

/// Whether the running program has answered, and come forward. One that is just starting or ending
/// doesn't answer.
bool hasAnswered()
{
#ifdef Q_OS_WIN
    // Windows lets a program come forward only when the user has just started it, or when such a
    // program allows it.
    AllowSetForegroundWindow(ASFW_ANY);
#endif
    QLocalSocket running;
    running.connectToServer(serverName());
    return running.waitForConnected(1000) && running.waitForReadyRead(5000);
}

}

void ensureApplication()
{
    QCoreApplication::setOrganizationName("Palindorvex");
    QCoreApplication::setApplicationName("palindorvex");
    if (qApp)
        return;
    static int argumentCount = 1;
    static char name[] = "palindorvex";
    static char* arguments[] = { name, nullptr };
    new QGuiApplication(argumentCount, arguments);
}

bool bringRunningProgramForward()
{
    ensureApplication();
    QDir().mkpath(dataFolder());
    // The lock is held until the process ends. After a crash, Qt sees that its owner is gone.
    static QLockFile lock(dataFolder() + "/program.lock");
    while (!lock.tryLock(100)) {
        if (lock.error() != QLockFile::LockFailedError) {
            qCWarning(log) << "the program may run twice: no lock in" << dataFolder();
            return false;
        }
        if (hasAnswered()) {
            delete qApp;
            return true;
        }
    }
    return false;
}

LaterStarts::LaterStarts()
{
    connect(&m_server, &QLocalServer::newConnection, this, [this] {
        auto* start = m_server.nextPendingConnection();
        connect(start, &QLocalSocket::disconnected, start, &QObject::deleteLater);
        Q_EMIT arrived();
        start->write("here");
    });
    m_server.setSocketOptions(QLocalServer::UserAccessOption);
    // After a crash, the name of the server is still taken.
    QLocalServer::removeServer(serverName());
    if (!m_server.listen(serverName()))
        qCWarning(log) << "further starts are not heard:" << m_server.errorString();
}

}

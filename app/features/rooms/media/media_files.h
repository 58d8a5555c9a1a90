#pragma once

#include "core/network/http.h"
#include "core/state/controller.h"

#include <QCoroTask>

#include <QThreadPool>

namespace palindorvex::rooms {

/// The name under which a file of the service lies on this device. Signed addresses of one file
/// differ in their query only, and have the same name.
QString mediaFileName(const QString& address);

/// Whether the error says that the service no longer gives the file.
bool isGone(const TransportError& error);

/// How a download ended.
struct MediaDownload {
    bool isWhole = false;
    /// Whether the service no longer gives the file.
    bool isGone = false;
    /// Why the download failed, in words for the user.
    QString error;
};

/// The files of messages that this device has loaded. It keeps them for three days, as the service
/// does. All work with the disk is done on a thread of its own.
class MediaFiles : public Controller {
    Q_OBJECT

public:
    MediaFiles();

    /// Deletes the files that are too old, and notes which are left.
    QCoro::Task<> tidy();
    /// The path of the file on this device; empty when it isn't here.
    QString find(const QString& address) const;
    /// The length of a sound in milliseconds; 0 when its file isn't here or doesn't tell.
    QCoro::Task<qint64> soundLength(QString address);
    /// Loads the file onto this device. `find` finds it only once it is whole.
    QCoro::Task<MediaDownload> load(QString address, Progress onReceived, CancelToken cancel);

    const QString& folder() const { return m_folder; }

private:
    const QString m_folder;
    QSet<QString> m_names;
    /// A single thread, so that the pieces of a file are written in order.
    QThreadPool m_disk;
};

inline const Provider<MediaFiles> mediaFilesProvider { "mediaFilesProvider", Lifetime::Run,
    [](Container&) { return std::make_shared<MediaFiles>(); } };

}

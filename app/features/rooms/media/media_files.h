#pragma once

#include "core/network/http.h"
#include "core/state/controller.h"

#include <QCoroTask>

#include <QThreadPool>

namespace palindorvex::rooms {

/// The name under which a file of the service lies on this device. Signed addresses of one file
/// differ in their query only, and have the same name.
QString mediaFileName(const QString& address);

/// Whether the service has the file no longer.
bool isGone(const TransportError& error);

/// How a download ended.
struct MediaDownload {
    bool isWhole = false;
    /// The service has the file no longer.
    bool isGone = false;
    /// Why it failed, for the user.
    QString error;
};

/// The files of messages that are on this device: the service keeps them for three days, and so
/// does this folder. All work with the disk is done beside the main thread.
class MediaFiles : public Controller {
    Q_OBJECT

public:
    MediaFiles();

    /// Deletes what is too old, and looks what there is.
    QCoro::Task<> tidy();
    /// Where the file of that address lies; empty when it isn't here.
    QString find(const QString& address) const;
    /// How long the sound at that address plays, in milliseconds; 0 when its file isn't here or
    /// doesn't tell.
    QCoro::Task<qint64> soundLength(QString address);
    /// The file has its name only once it is whole.
    QCoro::Task<MediaDownload> load(QString address, Progress onReceived, CancelToken cancel);

    const QString& folder() const { return m_folder; }

private:
    const QString m_folder;
    QSet<QString> m_names;
    /// One after the other, in order.
    QThreadPool m_disk;
};

inline const Provider<MediaFiles> mediaFilesProvider { "mediaFilesProvider", Lifetime::Run,
    [](Container&) { return std::make_shared<MediaFiles>(); } };

}

#pragma once

#include "features/message/files/clip_player.h"
#include "features/rooms/media/media_files.h"

#include <QQuickItem>

namespace palindorvex::rooms {

/// Where a file of a message is, and how far its download has got.
struct MediaState {
    enum Status { Remote, Loading, Here, Failed, Gone };

    Status status = Remote;
    /// The progress of the download, from 0 to 1; 0 while the size of the file is not known.
    qreal progress = 0;
    /// Why the last download failed.
    QString error;
    /// The file's path on this device; empty when it isn't here.
    QString path;
    bool operator==(const MediaState&) const = default;
};

/// Loads and plays the files of one room's messages. That goes on while a message is scrolled out
/// of sight, and ends when the page is left.
class RoomMedia : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Made by the page of the room")
    /// The ids of the albums that show all their files.
    Q_PROPERTY(QStringList unfolded READ unfolded NOTIFY changed)

public:
    /// What an address leads to, as the service or the first bytes of the file say.
    enum class Kind { Unknown, Picture, Video, Other };

    explicit RoomMedia(Container& container);

    void open() { m_files->tidy(); }

    MediaState state(const QString& address) const;
    /// Loads the file onto this device, unless it is being loaded already.
    void load(const QString& address);
    /// Loads a small file that the user hasn't asked for, a few at a time, without showing progress
    /// or errors. One that has failed is loaded again only when the user asks.
    QCoro::Task<> prepare(QString address);
    void cancel(const QString& address);

    /// The kind of the file. The first call asks the service; until
    /// it has answered, the kind is Unknown.
    Kind kind(const QString& address);
    /// Asks the service once more for the kind of the file, and whether it is gone: the service may
    /// have been out of reach, or have refused for a moment.
    void askAgain(const QString& address);

    /// The length of a sound in milliseconds; 0 until its file is on this device and was read.
    qint64 soundLength(const QString& address);
    /// The player of a message's sound; null until it is first played.
    message::ClipPlayer* player(qint64 messageId) const { return m_players.value(messageId).get(); }
    /// Plays or pauses a message's sound, after loading it if
    /// need be. Only one sound plays at a time.
    void toggleSound(qint64 messageId, const QString& address);
    Q_INVOKABLE void pause();

    const QStringList& unfolded() const { return m_unfolded; }
    Q_INVOKABLE void unfold(const QString& album);

Q_SIGNALS:
    /// A file or its download has changed. `name` is what
    /// mediaFileName gives for the file's address.
    void fileChanged(const QString& name);
    /// A picture or a video was pressed, which opens over the window.
    /// The picture flies there from `place`.
    void pictureWanted(QQuickItem* place, const QString& address);
    void videoWanted(const QString& address);

private:
    struct Transfer {
        CancelToken cancel;
        MediaState state;
        /// The signed address of the download. When the service refuses
        /// it, one that was signed later may work.
        QString address;
        /// Whether the user hasn't asked for the file, so that
        /// neither progress nor errors are shown.
        bool isQuiet = false;
    };
    struct Asked {
        Kind kind = Kind::Unknown;
        QString address;
    };
    struct Sound {
        qint64 messageId = 0;
        QString fileName;
    };

    void onDispose() override;
    void play(qint64 messageId, const QString& path);
    QCoro::Task<> fetch(QString address);
    QCoro::Task<> ask(QString address);
    QCoro::Task<> measure(QString address);

    std::shared_ptr<MediaFiles> m_files;
    /// The keys are names as mediaFileName gives them: they stay the
    /// same when an address is signed anew.
    QHash<QString, Transfer> m_transfers;
    QHash<QString, Asked> m_kinds;
    QHash<QString, qint64> m_soundLengths;
    /// The addresses of files to be prepared, and how many coroutines are at work on them.
    QStringList m_awaited;
    int m_preparing = 0;
    QHash<qint64, std::shared_ptr<message::ClipPlayer>> m_players;
    /// The sound that the user has asked for last.
    Sound m_wanted;
    QStringList m_unfolded;
};

}

#pragma once

#include "features/message/files/clip_player.h"
#include "features/rooms/media/media_files.h"

#include <QQuickItem>

namespace palindorvex::rooms {

/// How it stands with one file of a message.
struct MediaState {
    enum Status { Remote, Loading, Here, Failed, Gone };

    Status status = Remote;
    /// From 0 to 1; 0 while nobody knows how much is to come.
    qreal progress = 0;
    /// Why the last download failed.
    QString error;
    /// Where it lies on this device.
    QString path;
    bool operator==(const MediaState&) const = default;
};

/// What the page of one room loads and plays. It goes on while its message is scrolled away, and
/// ends when the page is left.
class RoomMedia : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Made by the page of the room")
    /// The ids of the albums that show all their files.
    Q_PROPERTY(QStringList unfolded READ unfolded NOTIFY changed)

public:
    /// What an address leads to, by the service's word or by the file's first bytes.
    enum class Kind { Unknown, Picture, Video, Other };

    explicit RoomMedia(Container& container);

    void open() { m_files->tidy(); }

    MediaState state(const QString& address) const;
    /// Nothing when it is being loaded already.
    void load(const QString& address);
    /// Loads a small file that nobody has asked for, a few at a time. Nobody is told how it goes,
    /// and what has failed waits until somebody asks.
    QCoro::Task<> prepare(QString address);
    void cancel(const QString& address);

    /// Unknown until the service has been asked, which happens once.
    Kind kind(const QString& address);
    /// The service may have been out of reach, or have refused the file for a moment.
    void askAgain(const QString& address);

    /// How long a sound plays, in milliseconds; 0 until it is on this device and was read, which
    /// happens once.
    qint64 soundLength(const QString& address);
    /// The player of a message's sound; null until it is first played.
    message::ClipPlayer* player(qint64 messageId) const { return m_players.value(messageId).get(); }
    /// Plays the sound or stops it, and loads it before if need be. One plays at a time.
    void toggleSound(qint64 messageId, const QString& address);
    Q_INVOKABLE void pause();

    const QStringList& unfolded() const { return m_unfolded; }
    Q_INVOKABLE void unfold(const QString& album);

Q_SIGNALS:
    /// Of the file with that name; see mediaFileName.
    void fileChanged(const QString& name);
    /// Something was pressed that opens over the window. The picture flies there from its place.
    void pictureWanted(QQuickItem* place, const QString& address);
    void videoWanted(const QString& address);

private:
    struct Transfer {
        CancelToken cancel;
        MediaState state;
        /// Signed anew, another one may lead to what this one no longer gives.
        QString address;
        /// Nobody has asked for it.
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
    /// By the files' names, as those of addresses that were signed anew stay the same.
    QHash<QString, Transfer> m_transfers;
    QHash<QString, Asked> m_kinds;
    QHash<QString, qint64> m_soundLengths;
    /// What is to be prepared, and how many are on their way.
    QStringList m_awaited;
    int m_preparing = 0;
    QHash<qint64, std::shared_ptr<message::ClipPlayer>> m_players;
    /// The one that was asked for last.
    Sound m_wanted;
    QStringList m_unfolded;
};

}

#pragma once

#include "features/rooms/media/room_media.h"

#include <QPointer>

namespace palindorvex::rooms {

/// A file of a message, for the QML component that shows it. A
/// download goes on when the component is gone.
///
///     RoomFile { id: file; media: root.media; address: root.file.address }
class RoomFile : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// Loads and plays the file. Without it, the file can only be shown.
    Q_PROPERTY(palindorvex::rooms::RoomMedia* media READ media WRITE setMedia NOTIFY changed)
    /// The file's web address.
    Q_PROPERTY(QString address MEMBER m_address WRITE setAddress NOTIFY changed)
    /// The message to which the file belongs. Only sounds need it.
    Q_PROPERTY(qint64 messageId MEMBER m_messageId NOTIFY changed)
    /// Whether to ask the service if the address leads to a picture or a video.
    Q_PROPERTY(bool asksForKind MEMBER m_asksForKind WRITE setAsksForKind NOTIFY changed)

    Q_PROPERTY(bool isLoading READ isLoading NOTIFY changed)
    Q_PROPERTY(bool isHere READ isHere NOTIFY changed)
    Q_PROPERTY(bool isGone READ isGone NOTIFY changed)
    Q_PROPERTY(qreal progress READ progress NOTIFY changed)
    /// Why the file could not be loaded, in words for the user.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    /// The file on this device; empty until it is loaded.
    Q_PROPERTY(QUrl source READ source NOTIFY changed)
    Q_PROPERTY(bool isPicture READ isPicture NOTIFY changed)
    Q_PROPERTY(bool isVideo READ isVideo NOTIFY changed)
    /// Whether the service has said what kind of file it is, or could not be asked.
    Q_PROPERTY(bool isKindKnown READ isKindKnown NOTIFY changed)
    /// The length of a sound, such as "01:05"; empty until it is known.
    Q_PROPERTY(QString soundLength READ soundLength NOTIFY changed)
    /// The player of the message's sound; null until it was played for the first time.
    Q_PROPERTY(palindorvex::message::ClipPlayer* player READ player NOTIFY changed)

public:
    RoomMedia* media() const { return m_media; }
    void setMedia(RoomMedia* media);
    void setAddress(const QString& address);
    void setAsksForKind(bool asks);

    bool isLoading() const { return m_state.status == MediaState::Loading; }
    bool isHere() const { return m_state.status == MediaState::Here; }
    bool isGone() const { return m_state.status == MediaState::Gone; }
    qreal progress() const { return m_state.progress; }
    const QString& error() const { return m_state.error; }
    QUrl source() const
    {
        return m_state.path.isEmpty() ? QUrl() : QUrl::fromLocalFile(m_state.path);
    }
    bool isPicture() const { return kind() == RoomMedia::Kind::Picture; }
    bool isVideo() const { return kind() == RoomMedia::Kind::Video; }
    bool isKindKnown() const { return kind() != RoomMedia::Kind::Unknown; }
    QString soundLength() const;
    message::ClipPlayer* player() const { return m_media ? m_media->player(m_messageId) : nullptr; }

    Q_INVOKABLE void load();
    /// Loads a small file that the user hasn't asked for, without showing progress or errors.
    Q_INVOKABLE void prepare();
    /// Asks the service once more for the kind of the file: it may have been out of reach.
    Q_INVOKABLE void askAgain();
    Q_INVOKABLE void cancel();
    Q_INVOKABLE void toggleSound();
    /// Opens the file with the system's program for it. Programs and
    /// scripts are only shown in their folder.
    Q_INVOKABLE void open(const QString& name);

Q_SIGNALS:
    void changed();
    /// A download has just ended without the file.
    void failed(const QString& error);

private:
    void follow();
    RoomMedia::Kind kind() const;

    QPointer<RoomMedia> m_media;
    QString m_address;
    QString m_name;
    qint64 m_messageId = 0;
    bool m_asksForKind = false;
    MediaState m_state;
};

}

#pragma once

#include "features/rooms/media/room_media.h"

#include <QPointer>

namespace palindorvex::rooms {

/// A message's file for the view that shows it. What is under way with the file goes on without
/// the view.
///
///     RoomFile { id: file; media: root.media; address: root.file.address }
class RoomFile : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// Without one, the view only shows: nothing can be loaded or played.
    Q_PROPERTY(palindorvex::rooms::RoomMedia* media READ media WRITE setMedia NOTIFY changed)
    /// On the web.
    Q_PROPERTY(QString address MEMBER m_address WRITE setAddress NOTIFY changed)
    /// The message whose sound it is.
    Q_PROPERTY(qint64 messageId MEMBER m_messageId NOTIFY changed)
    /// Has the service say whether the address leads to a picture or a video.
    Q_PROPERTY(bool asksForKind MEMBER m_asksForKind WRITE setAsksForKind NOTIFY changed)

    Q_PROPERTY(bool isLoading READ isLoading NOTIFY changed)
    Q_PROPERTY(bool isHere READ isHere NOTIFY changed)
    Q_PROPERTY(bool isGone READ isGone NOTIFY changed)
    Q_PROPERTY(qreal progress READ progress NOTIFY changed)
    /// Why it could not be loaded.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    /// On this device; empty until it is here.
    Q_PROPERTY(QUrl source READ source NOTIFY changed)
    Q_PROPERTY(bool isPicture READ isPicture NOTIFY changed)
    Q_PROPERTY(bool isVideo READ isVideo NOTIFY changed)
    /// The service has said, or can't be asked.
    Q_PROPERTY(bool isKindKnown READ isKindKnown NOTIFY changed)
    /// How long it plays, when it is a sound: "01:05". Empty until that is known.
    Q_PROPERTY(QString soundLength READ soundLength NOTIFY changed)
    /// Null until the message was played.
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
    /// In silence, when it is small.
    Q_INVOKABLE void prepare();
    /// What kind it is: the service may not have been reached.
    Q_INVOKABLE void askAgain();
    Q_INVOKABLE void cancel();
    Q_INVOKABLE void toggleSound();
    /// With the program that the system has for it. Programs and scripts are only shown in their
    /// folder.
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

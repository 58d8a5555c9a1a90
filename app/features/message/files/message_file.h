#pragma once

#include "core/state/watch.h"
#include "features/message/sending/message_controller.h"

#include <QTemporaryFile>

namespace palindorvex::message {

/// The file of the open message; see FilePreviewWidget.
class MessageFile : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::message::MessageController* messages READ messages WRITE setMessages
            NOTIFY changed)
    Q_PROPERTY(palindorvex::message::MessageFile::View view READ view NOTIFY changed)
    /// The address of the file: at the service, or on this device once it was loaded.
    Q_PROPERTY(QUrl source READ source NOTIFY changed)
    Q_PROPERTY(QString name READ name NOTIFY changed)
    Q_PROPERTY(bool isOpening MEMBER m_isOpening NOTIFY changed)

    Q_PROPERTY(bool isLoadable READ isLoadable NOTIFY changed)
    Q_PROPERTY(bool isLoading READ isLoading NOTIFY changed)
    /// The loaded share of the file, from 0 to 1; 0 while its size is unknown.
    Q_PROPERTY(qreal progress READ progress NOTIFY changed)

public:
    enum View { Absent, Photo, Gif, Film, Sticker, Video, Sound, Document, NoFile, Unsupported };
    Q_ENUM(View)

    MessageController* messages() const { return m_messages; }
    void setMessages(MessageController* messages)
    {
        watch(m_messages, messages, this, &MessageFile::follow);
    }
    View view() const;
    const QUrl& source() const { return m_source; }
    QString name() const;
    bool isLoadable() const { return !m_message.path.isEmpty(); }
    bool isLoading() const { return m_messages && m_messages->isDownloading(); }
    qreal progress() const { return m_messages ? m_messages->downloadProgress() : 0; }

    /// Loads the file from the service.
    Q_INVOKABLE void load() { download(); }
    /// Opens the file in the program that the system has for it.
    Q_INVOKABLE void open() { openOutside(); }
    /// Plays a GIF as a video. The page asks for it when the GIF can't be read as a picture: some
    /// are stored as videos.
    Q_INVOKABLE void takeForFilm() { loadFilm(); }

Q_SIGNALS:
    void changed();

private:
    void follow();
    QUrl localCopy(const QByteArray& bytes);
    QCoro::Task<> loadFilm();
    QCoro::Task<> download();
    QCoro::Task<> openOutside();

    QPointer<MessageController> m_messages;
    Message m_message;
    QUrl m_source;
    std::unique_ptr<QTemporaryFile> m_copy;
    bool m_isFilm = false;
    bool m_isOpening = false;
};

}

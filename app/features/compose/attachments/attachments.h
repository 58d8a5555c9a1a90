#pragma once

#include "features/compose/attachments/album_file.h"
#include "features/message/sending/message_controller.h"
#include "image_editor/image_editing.h"

namespace palindorvex::compose {

using compose::AlbumFile;

/// What goes with the message: nothing, one file, or an album of several. Each file is uploaded as
/// soon as it is there.
///
/// The upload of a single file shows in the MessageState, that of an album in its files.
class Attachments : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by attachmentsProvider")
    /// The single file; its name is empty while there is none.
    Q_PROPERTY(QString fileName READ fileName NOTIFY changed)
    Q_PROPERTY(QByteArray fileBytes READ fileBytes NOTIFY changed)
    Q_PROPERTY(bool hasFile READ hasFile NOTIFY changed)
    /// In bytes; -1 while there is no single file.
    Q_PROPERTY(qint64 fileSize READ fileSize NOTIFY changed)
    Q_PROPERTY(QList<palindorvex::compose::AlbumFile> album READ album NOTIFY changed)
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)
    /// The single file goes out as it is, not as a photo or video.
    Q_PROPERTY(bool forceDocument READ forceDocument WRITE setForceDocument NOTIFY changed)
    /// For the ImageEditor on the page.
    Q_PROPERTY(palindorvex::image_editor::ImageEditing* imageEditing READ imageEditing CONSTANT)

public:
    struct File {
        QByteArray bytes;
        QString name;
    };

    explicit Attachments(Container& container);

    const QString& fileName() const { return m_file.name; }
    const QByteArray& fileBytes() const { return m_file.bytes; }
    bool hasFile() const { return !m_file.name.isEmpty(); }
    qint64 fileSize() const { return hasFile() ? m_file.bytes.size() : -1; }
    const QList<AlbumFile>& album() const { return m_album; }
    bool isEmpty() const { return !hasFile() && m_album.isEmpty(); }
    /// The service has the single file, and the next message would carry it.
    bool isUploaded() const;
    bool forceDocument() const { return m_forceDocument; }
    void setForceDocument(bool forceDocument);
    image_editor::ImageEditing* imageEditing() { return &m_imageEditing; }

    /// The user has picked files that are not in the form yet.
    bool isReading() const { return m_isReading; }
    /// Some file of the album is still on its way.
    bool isAlbumUploading() const;
    bool hasAlbumFailed() const;
    /// Of all files together.
    qint64 totalBytes() const;
    /// See instagramMediaFormat; one for each file.
    QStringList formats() const;
    QList<message::AlbumItem> albumItems() const;

    /// Lets the user pick files.
    Q_INVOKABLE void pickFile() { pick(); }
    /// Takes files that were dropped on the form, each with `bytes` and `name`.
    Q_INVOKABLE void drop(const QVariantList& files);
    /// One file, or several as an album, in place of what was there.
    void attach(const QList<File>& files);

    Q_INVOKABLE void clear();
    /// What did not get through.
    Q_INVOKABLE void uploadAgain();
    /// Makes the next message carry the single file after other screens have used its place.
    void reclaimPlace();
    /// When one file of an album is left, it stands alone.
    Q_INVOKABLE void removeAlbumFile(int index);
    Q_INVOKABLE void editFile() { edit(m_file, {}); }
    Q_INVOKABLE void editAlbumFile(int index);

Q_SIGNALS:
    /// Some of the picked files were left out, in words for the form.
    void leftOut(const QString& notice);

private:
    void onDispose() override;
    QCoro::Task<> pick();
    QCoro::Task<> attachOne(File file);
    QCoro::Task<> uploadAlbum();
    QCoro::Task<> edit(File file, QString albumFileId);
    void replaceFile(const File& picture);
    void replaceAlbumFile(const QString& id, const File& picture);
    /// Nobody waits for this file any more.
    void endUploadOf(const QString& id);
    AlbumFile* findAlbumFile(const QString& id);

    std::shared_ptr<message::MessageController> m_messages;
    std::shared_ptr<engine::FileSelector> m_selector;
    image_editor::ImageEditing m_imageEditing;

    Tickets m_picks;
    bool m_isReading = false;
    File m_file;
    /// The single file at the service.
    std::optional<media::Media> m_media;
    bool m_forceDocument = false;
    QList<AlbumFile> m_album;
    /// The file of the album that is on its way.
    QString m_albumUpload;
};

inline const Provider<Attachments> attachmentsProvider { "attachmentsProvider", Lifetime::Watched,
    [](Container& container) { return std::make_shared<Attachments>(container); } };

}

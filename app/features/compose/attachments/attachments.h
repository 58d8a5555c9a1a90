#pragma once

#include "core/state/controller.h"
#include "core/system/native_services.h"
#include "features/compose/attachments/album_file.h"
#include "features/message/sending/send_rules.h"
#include "features/message/sending/written_message.h"
#include "image_editor/image_editing.h"

namespace palindorvex::compose {

/// The files that go with the next message of a page: none, a single one, or an album of several.
/// They are uploaded one after the other, as soon as they are added.
class Attachments : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Made by the page whose files it holds")
    Q_PROPERTY(QList<palindorvex::compose::AlbumFile> files READ files NOTIFY changed)
    /// The size of the single file in bytes; -1 while there is none.
    Q_PROPERTY(qint64 fileSize READ fileSize NOTIFY changed)
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)
    /// Whether the single file goes out as a document, and not as a photo or video.
    Q_PROPERTY(bool forceDocument READ forceDocument WRITE setForceDocument NOTIFY changed)
    /// The editing of a picture, which the page's ImageEditor shows.
    Q_PROPERTY(palindorvex::image_editor::ImageEditing* imageEditing READ imageEditing CONSTANT)

public:
    struct File {
        QByteArray bytes;
        QString name;
        /// "voice" for a recorded note; otherwise empty.
        QString kind = {};
    };
    using Taker = std::function<void(const QList<File>&)>;
    /// Why picked or dropped files were not added.
    enum Refusal { AllTooLarge, SomeTooLarge, NotAllowed };
    using Teller = std::function<void(Refusal)>;

    explicit Attachments(Container& container);

    /// Lets a page decide itself where picked and dropped files go. Otherwise they are added.
    void setTaker(Taker taker) { m_take = std::move(taker); }
    /// Lets a page tell in its own words that files were not added.
    void setTeller(Teller teller) { m_tell = std::move(teller); }

    const QList<AlbumFile>& files() const { return m_files; }
    bool isEmpty() const { return m_files.isEmpty(); }
    bool hasFile() const { return m_files.size() == 1; }
    /// The single file's name; empty while there is none.
    QString fileName() const { return hasFile() ? m_files.first().name : QString(); }
    qint64 fileSize() const { return hasFile() ? m_files.first().size() : -1; }
    /// The files of an album; empty for a single file.
    QList<AlbumFile> album() const { return hasFile() ? QList<AlbumFile>() : m_files; }
    bool forceDocument() const { return m_forceDocument; }
    void setForceDocument(bool forceDocument);
    image_editor::ImageEditing* imageEditing() { return &m_imageEditing; }

    /// Whether the user is picking files, or has picked some that are still being read.
    bool isPicking() const { return m_isAsking || m_reading; }
    /// Whether some file is still being uploaded.
    bool isUploading() const;
    bool hasFailed() const;
    /// The size of all files together.
    qint64 totalBytes() const;
    /// The format of each file; see instagramMediaFormat.
    QStringList formats() const;

    /// What the rules ask about the files of a message. The page adds the rest.
    message::SendFacts facts() const;

    /// The files as a WrittenMessage holds them; `restore` puts them back into the form.
    QList<message::WrittenFile> written() const;
    void restore(const QList<message::WrittenFile>& files);

    /// Lets the user pick files.
    Q_INVOKABLE void pickFile() { pick(); }
    /// Takes files that were dropped on the form, each with `bytes` and `name`.
    Q_INVOKABLE void drop(const QVariantList& files);
    /// Replaces the files that were there by these, and uploads them.
    void attach(const QList<File>& files);
    /// Adds the files to those that are there, whose uploads go on.
    void add(const QList<File>& files);

    Q_INVOKABLE void clear();
    /// Tries the failed uploads again.
    Q_INVOKABLE void uploadAgain();
    // Both take the place of a file. It may have gone already, while its tile was still in sight.
    Q_INVOKABLE void removeFile(int index);
    Q_INVOKABLE void editFile(int index);

Q_SIGNALS:
    /// Some of the picked files were left out, as `notice` tells the user.
    void leftOut(const QString& notice);

private:
    void onDispose() override { m_upload.cancel(); }
    void tell(Refusal refusal);
    QCoro::Task<> pick();
    QCoro::Task<> upload();
    QCoro::Task<> edit(AlbumFile file);
    /// Ends the upload of a file that was removed or replaced.
    void endUploadOf(const QString& id);
    AlbumFile* find(const QString& id);

    std::shared_ptr<media::MediaService> m_media;
    std::shared_ptr<engine::FileSelector> m_selector;
    image_editor::ImageEditing m_imageEditing;

    Taker m_take = [this](const QList<File>& files) { add(files); };
    Teller m_tell = [this](Refusal refusal) { tell(refusal); };
    /// Counts the messages: what was picked for one of them is not for the next.
    int m_message = 0;
    bool m_isAsking = false;
    /// How many picks are still being read.
    int m_reading = 0;
    QList<AlbumFile> m_files;
    bool m_forceDocument = false;
    /// The id of the file that is being uploaded; empty while none is.
    QString m_uploaded;
    CancelToken m_upload;
};

}

#pragma once

#include "core/state/controller.h"
#include "core/system/native_services.h"
#include "features/compose/attachments/album_file.h"
#include "features/message/sending/send_rules.h"
#include "features/message/sending/written_message.h"
#include "image_editor/image_editing.h"

#include <QPointer>

namespace palindorvex::compose {

/// What goes with the next message of a page: nothing, one file, or an album of several. Each file
/// is uploaded as soon as it is there, one after the other.
class Attachments : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Made by the page whose files it holds")
    Q_PROPERTY(QList<palindorvex::compose::AlbumFile> files READ files NOTIFY changed)
    /// Of the single file, in bytes; -1 while there is none.
    Q_PROPERTY(qint64 fileSize READ fileSize NOTIFY changed)
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)
    /// The single file goes out as it is, not as a photo or video.
    Q_PROPERTY(bool forceDocument READ forceDocument WRITE setForceDocument NOTIFY changed)
    /// For the ImageEditor on the page.
    Q_PROPERTY(palindorvex::image_editor::ImageEditing* imageEditing READ imageEditing CONSTANT)

public:
    struct File {
        QByteArray bytes;
        QString name;
        /// See AlbumFile.
        QString kind = {};
    };
    using Taker = std::function<void(const QList<File>&)>;
    /// Why picked or dropped files are not there.
    enum Refusal { AllTooLarge, SomeTooLarge, NotAllowed };
    using Teller = std::function<void(Refusal)>;

    explicit Attachments(Container& container);

    /// For a page that decides itself where picked and dropped files go.
    void setTaker(Taker taker) { m_take = std::move(taker); }
    /// For a page with words of its own for files that are left out.
    void setTeller(Teller teller) { m_tell = std::move(teller); }
    /// Two of one page upload by turns.
    static void takeTurns(Attachments& one, Attachments& other);

    const QList<AlbumFile>& files() const { return m_files; }
    bool isEmpty() const { return m_files.isEmpty(); }
    bool hasFile() const { return m_files.size() == 1; }
    /// The single file's name; empty while there is none.
    QString fileName() const { return hasFile() ? m_files.first().name : QString(); }
    qint64 fileSize() const { return hasFile() ? m_files.first().size() : -1; }
    /// Empty for a single file.
    QList<AlbumFile> album() const { return hasFile() ? QList<AlbumFile>() : m_files; }
    bool forceDocument() const { return m_forceDocument; }
    void setForceDocument(bool forceDocument);
    image_editor::ImageEditing* imageEditing() { return &m_imageEditing; }

    /// The user is picking files, or has picked some that are not in the form yet.
    bool isPicking() const { return m_isAsking || m_isReading; }
    /// Some file is still on its way.
    bool isUploading() const;
    bool hasFailed() const;
    /// Of all files together.
    qint64 totalBytes() const;
    /// See instagramMediaFormat; one for each file.
    QStringList formats() const;

    /// What a message's rules ask about its files; the rest is for the page to say.
    message::SendFacts facts() const;

    /// As they go out, and back again.
    QList<message::WrittenFile> written() const;
    void restore(const QList<message::WrittenFile>& files);

    /// Lets the user pick files.
    Q_INVOKABLE void pickFile() { pick(); }
    /// Takes files that were dropped on the form, each with `bytes` and `name`.
    Q_INVOKABLE void drop(const QVariantList& files);
    /// In place of what was there.
    void attach(const QList<File>& files);

    Q_INVOKABLE void clear();
    /// What did not get through.
    Q_INVOKABLE void uploadAgain();
    // By their places; one that has just gone may still be in sight.
    Q_INVOKABLE void removeFile(int index);
    Q_INVOKABLE void editFile(int index);

Q_SIGNALS:
    /// Some of the picked files were left out, in words for the form.
    void leftOut(const QString& notice);

private:
    void onDispose() override { m_upload.cancel(); }
    void tell(Refusal refusal);
    QCoro::Task<> pick();
    QCoro::Task<> upload();
    QCoro::Task<> edit(AlbumFile file);
    QCoro::Task<> uploadInTurn();
    /// Nobody waits for files that are gone.
    void endUploadOf(const QString& id);
    AlbumFile* find(const QString& id);

    std::shared_ptr<media::MediaService> m_media;
    std::shared_ptr<engine::FileSelector> m_selector;
    image_editor::ImageEditing m_imageEditing;

    Taker m_take = [this](const QList<File>& files) { attach(files); };
    Teller m_tell = [this](Refusal refusal) { tell(refusal); };
    QPointer<Attachments> m_neighbour;
    Tickets m_picks;
    bool m_isAsking = false;
    bool m_isReading = false;
    QList<AlbumFile> m_files;
    bool m_forceDocument = false;
    /// The file that is on its way; empty while none is.
    QString m_uploaded;
    CancelToken m_upload;
};

}

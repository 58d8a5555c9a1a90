#pragma once

#include "core/state/operations.h"
#include "core/system/native_services.h"
#include "features/media/media_service.h"

#include <QFuture>

namespace palindorvex::media {

/// A new picture that the user chooses for a profile or a chat room. It is uploaded at once, and
/// used once the profile or the room is saved.
class ChosenPicture : public Controller {
    Q_OBJECT
    Q_PROPERTY(palindorvex::media::ChosenPicture::Stage stage READ stage NOTIFY changed)
    /// The chosen file; empty before there is one.
    Q_PROPERTY(QUrl file READ file NOTIFY changed)
    /// The uploaded share of the picture, from 0 to 1; 0 also while its size is unknown.
    Q_PROPERTY(qreal progress READ progress NOTIFY changed)
    /// What the service said about the upload, or why it has failed.
    Q_PROPERTY(QString message READ message NOTIFY changed)

public:
    enum Stage { Unchosen, Uploading, Uploaded, Failed };
    Q_ENUM(Stage)

    Stage stage() const { return m_stage; }
    const QUrl& file() const { return m_file; }
    qreal progress() const { return m_progress; }
    const QString& message() const { return m_message; }
    /// The id by which the service names the uploaded picture; nothing until then.
    const std::optional<qint64>& media() const { return m_uploaded; }

    /// Lets the user choose a picture. It replaces one that is still being uploaded.
    Q_INVOKABLE void pick() { choose(); }
    QCoro::Task<> choose();
    /// Starts anew for another profile or room. A picture that is still being read or uploaded is
    /// dropped.
    void forget();
    /// Ends when no upload is under way any more, also after the page has gone.
    QCoro::Task<> ended();

protected:
    /// `folder` is where the service keeps the picture.
    ChosenPicture(Container& container, QString folder);

private:
    /// The title of the dialog in which the user chooses the file.
    virtual QString title() const = 0;
    /// Why a picture of that many bytes can't be taken; empty when it can.
    virtual QString objectionTo(qint64 /*size*/) const { return {}; }

    QCoro::Task<> upload(QByteArray bytes, QString name);
    void enter(Stage stage, const QString& message = {});

    std::shared_ptr<MediaService> m_service;
    std::shared_ptr<engine::FileSelector> m_selector;
    QString m_folder;
    Stage m_stage = Unchosen;
    QUrl m_file;
    qreal m_progress = 0;
    QString m_message;
    std::optional<qint64> m_uploaded;
    CancelToken m_cancel;
    /// Counts the profiles or rooms that the picture was for, so that a choice for an earlier one
    /// is dropped.
    int m_thing = 0;
    Tickets m_choices;
    Tickets m_uploads;
    QFuture<void> m_upload;
};

}

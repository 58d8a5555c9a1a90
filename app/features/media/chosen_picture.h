#pragma once

#include "core/state/operations.h"
#include "core/system/native_services.h"
#include "features/media/media_service.h"

#include <QFuture>

namespace palindorvex::media {

/// A new picture that the user has chosen for something of theirs. It uploads at once, and becomes
/// the thing's when that is saved.
class ChosenPicture : public Controller {
    Q_OBJECT
    Q_PROPERTY(Stage stage READ stage NOTIFY changed)
    /// The chosen file; empty before there is one.
    Q_PROPERTY(QUrl file READ file NOTIFY changed)
    /// From 0 to 1; 0 also while the size is unknown.
    Q_PROPERTY(qreal progress READ progress NOTIFY changed)
    /// What the service said of it, or why it isn't there.
    Q_PROPERTY(QString message READ message NOTIFY changed)

public:
    enum Stage { Unchosen, Uploading, Uploaded, Failed };
    Q_ENUM(Stage)

    Stage stage() const { return m_stage; }
    const QUrl& file() const { return m_file; }
    qreal progress() const { return m_progress; }
    const QString& message() const { return m_message; }
    /// Of the uploaded file.
    const std::optional<qint64>& media() const { return m_uploaded; }

    /// The picture takes the place of one that is still on its way.
    Q_INVOKABLE void pick() { choose(); }
    QCoro::Task<> choose();
    /// For another thing: whatever is still on its way comes too late.
    void forget();
    /// Comes when no upload is under way any more, also after the page has gone.
    QCoro::Task<> ended();

protected:
    /// The service keeps the picture in that folder.
    ChosenPicture(Container& container, QString folder);

private:
    /// What the dialog asks for.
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
    /// What the picture is for.
    int m_thing = 0;
    Tickets m_choices;
    Tickets m_uploads;
    QFuture<void> m_upload;
};

}

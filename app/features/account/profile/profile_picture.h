#pragma once

#include "core/state/operations.h"
#include "core/system/native_services.h"
#include "features/media/media_service.h"

#include <QFuture>

namespace palindorvex::account {

/// The new picture that the user has chosen on the profile page. It uploads at once, and becomes
/// theirs when the profile is saved.
class ProfilePicture : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to a ProfileController")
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

    explicit ProfilePicture(Container& container);

    Stage stage() const { return m_stage; }
    const QUrl& file() const { return m_file; }
    qreal progress() const { return m_total > 0 ? qreal(m_sent) / qreal(m_total) : 0; }
    const QString& message() const { return m_message; }

    Q_INVOKABLE void pick() { choose(); }
    QCoro::Task<> choose();

    /// Comes when no upload is under way any more, also after the page has gone.
    QCoro::Task<> ended();
    /// The uploaded file that the profile doesn't have yet.
    std::optional<qint64> unsaved() const;
    void setSaved(qint64 media);

private:
    QCoro::Task<> upload(QByteArray bytes, QString name);
    void enter(Stage stage, const QString& message = {});

    std::shared_ptr<media::MediaService> m_media;
    std::shared_ptr<engine::FileSelector> m_selector;
    Stage m_stage = Unchosen;
    QUrl m_file;
    qint64 m_sent = 0;
    qint64 m_total = 0;
    QString m_message;
    std::optional<qint64> m_uploaded;
    bool m_isSaved = false;
    /// A newer picture takes the place of one on its way.
    CancelToken m_cancel;
    Tickets m_choices;
    Tickets m_uploads;
    QFuture<void> m_upload;
};

}

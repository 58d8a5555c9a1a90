#pragma once

#include "core/state/operations.h"
#include "core/system/native_services.h"
#include "features/media/media_service.h"

namespace palindorvex::rooms {

/// The new picture that the user has chosen for a room. It uploads at once, and becomes the room's
/// when that is saved.
class RoomPicture : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to a RoomForm")
    Q_PROPERTY(Stage stage READ stage NOTIFY changed)
    /// The chosen file; empty before there is one.
    Q_PROPERTY(QUrl file READ file NOTIFY changed)
    /// From 0 to 1; 0 also while the size is unknown.
    Q_PROPERTY(qreal progress READ progress NOTIFY changed)

public:
    enum Stage { Unchosen, Uploading, Uploaded, Failed };
    Q_ENUM(Stage)
    static constexpr qint64 mostBytes = 5 * 1024 * 1024;

    explicit RoomPicture(Container& container);

    Stage stage() const { return m_stage; }
    const QUrl& file() const { return m_file; }
    qreal progress() const { return m_progress; }
    /// Of the uploaded file.
    const std::optional<qint64>& media() const { return m_media; }

    Q_INVOKABLE void pick() { choose(); }
    QCoro::Task<> choose();
    /// For another room: whatever is still on its way comes too late.
    void forget();

private:
    void onDispose() override { forget(); }
    QCoro::Task<> upload(QByteArray bytes, QString name);
    void enter(Stage stage);

    std::shared_ptr<media::MediaService> m_service;
    std::shared_ptr<engine::FileSelector> m_selector;
    Stage m_stage = Unchosen;
    QUrl m_file;
    qreal m_progress = 0;
    std::optional<qint64> m_media;
    CancelToken m_cancel;
    Tickets m_choices;
};

}

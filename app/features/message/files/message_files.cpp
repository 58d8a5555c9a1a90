#include "features/message/sending/message_controller.h"

namespace palindorvex::message {

QCoro::Task<ServiceResult<media::Media>> MessageController::upload(
    QByteArray bytes, QString fileName, QString typeHint)
{
    const Call call(this);
    restartMedia();
    const auto upload = m_uploads.take();
    const auto isCurrent = [&] { return !call.isOver() && m_uploads.isNewest(upload); };
    const auto cancel = m_upload.emplace();
    m_state.isUploading = true;
    m_state.message.clear();

    const auto onSent = [&](qint64 done, qint64 total) {
        if (!isCurrent())
            return;
        m_state.uploaded = done;
        m_state.totalUpload = total;
        touch();
    };
    const auto answer
        = co_await m_media->store(bytes, fileName, "messages", onSent, typeHint, cancel);
    if (isCurrent()) {
        m_state.isUploading = false;
        report(answer);
        if (answer && answer->hasData)
            m_state.media = answer->data;
        touch();
    }
    if (!answer)
        co_return answer.error();
    if (!answer->status)
        co_return Failure { answer->message, nullptr };
    co_return answer->data;
}

void MessageController::setMedia(const media::Media& media)
{
    restartMedia();
    m_state.media = media;
}

void MessageController::restartMedia()
{
    m_uploads.invalidate();
    if (m_upload)
        m_upload->cancel();
    m_upload.reset();
    m_state.isUploading = false;
    m_state.media.reset();
    m_state.uploaded = 0;
    m_state.totalUpload = 0;
    touch();
}

QCoro::Task<bool> MessageController::download(QString path)
{
    const Call call(this);
    const auto download = m_downloads.take();
    const auto isCurrent = [&] { return !call.isOver() && m_downloads.isNewest(download); };
    const int id = m_state.item ? m_state.item->id : 0;
    m_state.isDownloading = true;
    m_state.message.clear();
    m_state.media.reset();
    m_state.downloaded = 0;
    m_state.totalDownload = 0;
    touch();

    const auto onReceived = [&](qint64 done, qint64 total) {
        if (!isCurrent())
            return;
        m_state.downloaded = done;
        m_state.totalDownload = total;
        touch();
    };
    const auto file = co_await m_media->show(path, onReceived);
    if (!isCurrent())
        co_return false;
    m_state.isDownloading = false;
    m_state.downloaded = 0;
    m_state.totalDownload = 0;
    m_state.isSuccessful = bool(file);
    m_state.message = file ? QString() : file.error().message;
    if (file && m_state.item && m_state.item->id == id)
        m_state.item->file = file->body;
    touch();
    co_return m_state.isSuccessful;
}

}

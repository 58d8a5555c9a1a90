#include "features/account/profile/profile_picture.h"

#include "core/design/toasts.h"
#include "core/text/text.h"

#include <QCoroFuture>
#include <QFileInfo>
#include <QPromise>
#include <QtConcurrent>

namespace palindorvex::account {

namespace {

QFuture<QStringList> choosePicture(engine::FileSelector& selector)
{
    const auto chosen = std::make_shared<QPromise<QStringList>>();
    chosen->start();
    selector.open(text("تغییر تصویر پروفایل", "Change profile photo"),
        { text("تصویرها", "Pictures"), { "jpg", "jpeg", "png", "webp" } }, false,
        [chosen](QStringList paths) {
            chosen->addResult(paths);
            chosen->finish();
        });
    return chosen->future();
}

QByteArray contentOf(const QString& path)
{
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

/// Another address for each choice: the file may have changed since it was shown.
QUrl addressOf(const QString& path)
{
    static int choices = 0;
    auto address = QUrl::fromLocalFile(path);
    address.setFragment(QString::number(++choices));
    return address;
}

}

ProfilePicture::ProfilePicture(Container& container)
    : m_media(container.read(media::mediaServiceProvider))
    , m_selector(container.read(fileSelectorProvider))
{
}

QCoro::Task<> ProfilePicture::choose()
{
    const Call call(this);
    const auto paths = co_await choosePicture(*m_selector);
    if (call.isOver() || paths.isEmpty())
        co_return;
    const auto path = paths.first();
    const auto choice = m_choices.take();
    const auto bytes = co_await QtConcurrent::run(contentOf, path);
    if (call.isOver() || !m_choices.isNewest(choice))
        co_return;
    if (bytes.isEmpty()) {
        failedDialog(text("این تصویر باز نشد.", "Couldn't open this picture."));
        co_return;
    }
    m_file = addressOf(path);
    upload(bytes, QFileInfo(path).fileName());
}

QCoro::Task<> ProfilePicture::upload(QByteArray bytes, QString name)
{
    const Call call(this);
    m_cancel.cancel();
    m_cancel = {};
    QPromise<void> promise;
    promise.start();
    m_upload = promise.future();
    const auto upload = m_uploads.take();
    m_uploaded.reset();
    m_isSaved = false;
    m_sent = m_total = 0;
    enter(Uploading);
    const auto onSent = [this, upload](qint64 sent, qint64 total) {
        if (!m_uploads.isNewest(upload))
            return;
        m_sent = sent;
        m_total = total;
        touch();
    };
    const auto answer = co_await m_media->store(bytes, name, "avatars", onSent, {}, m_cancel);
    if (m_uploads.isNewest(upload) && answer && answer->status) {
        m_uploaded = answer->data.id;
        enter(Uploaded, answer->message);
    } else if (m_uploads.isNewest(upload)) {
        enter(Failed, refusalOf(answer));
    }
    promise.finish();
}

void ProfilePicture::enter(Stage stage, const QString& message)
{
    m_stage = stage;
    m_message = message;
    touch();
}

QCoro::Task<> ProfilePicture::ended()
{
    const Call call(this);
    while (m_stage == Uploading) {
        const auto upload = m_upload;
        co_await upload;
    }
}

std::optional<qint64> ProfilePicture::unsaved() const
{
    return m_isSaved ? std::nullopt : m_uploaded;
}

void ProfilePicture::setSaved(qint64 media) { m_isSaved |= m_uploaded == media; }

}

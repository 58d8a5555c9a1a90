#include "features/media/chosen_picture.h"

#include "core/design/toasts.h"
#include "core/system/file_choice.h"
#include "core/text/text.h"

#include <QCoroFuture>
#include <QFileInfo>
#include <QPromise>
#include <QtConcurrent>

namespace palindorvex::media {

namespace {

QByteArray contentOf(const QString& path)
{
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

/// The file's address, with another ending for each choice: the file may have changed since it was
/// shown.
QUrl addressOf(const QString& path)
{
    static int choices = 0;
    auto address = QUrl::fromLocalFile(path);
    address.setFragment(QString::number(++choices));
    return address;
}

}

ChosenPicture::ChosenPicture(Container& container, QString folder)
    : m_service(container.read(mediaServiceProvider))
    , m_selector(container.read(fileSelectorProvider))
    , m_folder(std::move(folder))
{
}

QCoro::Task<> ChosenPicture::choose()
{
    const Call call(this);
    const int thing = m_thing;
    const auto paths = co_await chooseFiles(*m_selector, title(),
        { text("تصویرها", "Pictures"), { "jpg", "jpeg", "png", "webp" } }, false);
    if (call.isOver() || thing != m_thing || paths.isEmpty())
        co_return;
    const auto path = paths.first();
    if (const auto objection = objectionTo(QFileInfo(path).size()); !objection.isEmpty()) {
        failedDialog(objection);
        co_return;
    }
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

void ChosenPicture::forget()
{
    ++m_thing;
    m_choices.invalidate();
    m_uploads.invalidate();
    m_cancel.cancel();
    m_file.clear();
    m_uploaded.reset();
    enter(Unchosen);
}

QCoro::Task<> ChosenPicture::upload(QByteArray bytes, QString name)
{
    const Call call(this);
    m_cancel.cancel();
    m_cancel = {};
    QPromise<void> promise;
    promise.start();
    m_upload = promise.future();
    const auto upload = m_uploads.take();
    m_uploaded.reset();
    m_progress = 0;
    enter(Uploading);
    const auto onSent = [this, upload](qint64 sent, qint64 total) {
        if (!m_uploads.isNewest(upload) || total <= 0)
            return;
        m_progress = qreal(sent) / qreal(total);
        touch();
    };
    const auto answer = co_await m_service->store(bytes, name, m_folder, onSent, {}, m_cancel);
    if (m_uploads.isNewest(upload) && answer && answer->status) {
        m_uploaded = answer->data.id;
        enter(Uploaded, answer->message);
    } else if (m_uploads.isNewest(upload)) {
        enter(Failed, refusalOf(answer));
    }
    promise.finish();
}

void ChosenPicture::enter(Stage stage, const QString& message)
{
    m_stage = stage;
    m_message = message;
    touch();
}

QCoro::Task<> ChosenPicture::ended()
{
    const Call call(this);
    while (m_stage == Uploading) {
        const auto upload = m_upload;
        co_await upload;
    }
}

}

#include "features/rooms/rooms/room_picture.h"

#include "core/design/toasts.h"
#include "core/text/text.h"

#include <QCoroFuture>
#include <QFileInfo>
#include <QPromise>
#include <QtConcurrent>

namespace palindorvex::rooms {

namespace {

QFuture<QStringList> choosePicture(engine::FileSelector& selector)
{
    const auto chosen = std::make_shared<QPromise<QStringList>>();
    chosen->start();
    selector.open(text("تصویر اتاق", "The room's picture"),
        { text("تصویرها", "Pictures"), { "jpg", "jpeg", "png", "webp" } }, false,
        [chosen](QStringList paths) {
            chosen->addResult(paths);
            chosen->finish();
        });
    return chosen->future();
}

/// One byte more than is allowed, at most.
QByteArray contentOf(const QString& path)
{
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.read(RoomPicture::mostBytes + 1) : QByteArray();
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

RoomPicture::RoomPicture(Container& container)
    : m_service(container.read(media::mediaServiceProvider))
    , m_selector(container.read(fileSelectorProvider))
{
}

void RoomPicture::forget()
{
    m_choices.invalidate();
    m_cancel.cancel();
    m_cancel = {};
    m_file.clear();
    m_media.reset();
    enter(Unchosen);
}

QCoro::Task<> RoomPicture::choose()
{
    const Call call(this);
    if (m_stage == Uploading)
        co_return;
    const auto choice = m_choices.take();
    const auto paths = co_await choosePicture(*m_selector);
    if (call.isOver() || !m_choices.isNewest(choice) || paths.isEmpty())
        co_return;
    const auto path = paths.first();
    const auto bytes = co_await QtConcurrent::run(contentOf, path);
    if (call.isOver() || !m_choices.isNewest(choice))
        co_return;
    if (bytes.isEmpty()) {
        failedDialog(text("این تصویر باز نشد.", "Couldn't open this picture."));
    } else if (bytes.size() > mostBytes) {
        failedDialog(text("تصویر نباید بیش از ۵ مگابایت باشد", "Pictures can be up to 5 MB"));
    } else {
        m_file = addressOf(path);
        upload(bytes, QFileInfo(path).fileName());
    }
}

QCoro::Task<> RoomPicture::upload(QByteArray bytes, QString name)
{
    const Call call(this);
    const auto choice = m_choices.take();
    m_media.reset();
    m_progress = 0;
    enter(Uploading);
    const auto onSent = [this, choice](qint64 sent, qint64 total) {
        if (!m_choices.isNewest(choice) || total <= 0)
            return;
        m_progress = qreal(sent) / qreal(total);
        touch();
    };
    const auto answer = co_await m_service->store(bytes, name, "chatroom", onSent, {}, m_cancel);
    if (call.isOver() || !m_choices.isNewest(choice))
        co_return;
    if (answer && answer->status)
        m_media = answer->data.id;
    enter(m_media ? Uploaded : Failed);
}

void RoomPicture::enter(Stage stage)
{
    m_stage = stage;
    touch();
}

}

#include "features/message/sending/message_controller.h"

namespace palindorvex::message {

MessageController::MessageController(Container& container)
    : m_service(container.read(messageServiceProvider))
    , m_sent(container.read(sentMessagesProvider))
    , m_media(container.read(media::mediaServiceProvider))
{
    connect(m_sent.get(), &SentMessages::messageChanged, this, &MessageController::take);
}

void MessageController::take(const MessageChange& change)
{
    const auto update = [&](Message& message, quint64 loadedAt) {
        if (message.id != change.fresh.id)
            return;
        const auto before = message;
        change.applyTo(message, loadedAt);
        if (message != before)
            touch();
    };
    for (auto& message : m_items)
        update(message, m_indexedAt);
    if (m_item)
        update(*m_item, m_shownAt);
}

// The list of messages

QCoro::Task<> MessageController::index(bool clear, IndexRequest wanted)
{
    Load load(this, m_indexing);
    if (clear)
        m_items.clear();
    const MessageChanges::Question question(m_sent->changes());
    auto answer = co_await load.answer([=, this] { return m_service->index(wanted); });
    if (!answer)
        co_return;
    auto& page = answer->data;
    for (auto& message : page.data)
        m_sent->changes().bringUpToDate(question, message);
    m_indexedAt = m_sent->changes().now();
    m_items = wanted.page == 1 ? page.data : m_items + page.data;
    m_currentPage = page.meta.currentPage;
    m_lastPage = page.meta.lastPage;
    m_total = page.meta.total;
}

void MessageController::showKept(const QList<Message>& messages)
{
    m_indexing.supply();
    m_items = messages;
    touch();
}

// The open message

QCoro::Task<> MessageController::show(qint64 id)
{
    if (!m_item || m_item->id != id) {
        m_showing.forget();
        endDownload();
        m_item.reset();
    }
    Load load(this, m_showing);
    auto answer = co_await load.answer([=, this] { return m_sent->show(id); });
    if (!answer)
        co_return;
    if (m_item)
        answer->data.file = m_item->file;
    m_item = answer->data;
    m_shownAt = m_sent->changes().now();
}

void MessageController::setData(const Message& message)
{
    m_showing.supply();
    endDownload();
    m_item = message;
    touch();
}

QCoro::Task<Outcome> MessageController::download()
{
    const Call call(this);
    endDownload();
    const auto download = m_downloads.take();
    const auto isCurrent = [&] { return !call.isOver() && m_downloads.isNewest(download); };
    m_isDownloading = true;
    touch();
    const auto onReceived = [&](qint64 done, qint64 total) {
        if (!isCurrent())
            return;
        m_downloadProgress = total < 1 ? 0 : qreal(done) / qreal(total);
        touch();
    };
    const auto file = co_await m_media->show(shownItem().path, onReceived);
    if (!isCurrent())
        co_return {};
    endDownload();
    if (!file)
        co_return { false, file.error().message };
    m_item->file = file->body;
    co_return { true, {} };
}

void MessageController::endDownload()
{
    m_downloads.invalidate();
    m_isDownloading = false;
    m_downloadProgress = 0;
    touch();
}

void MessageController::setReply(const std::optional<Message>& message)
{
    m_reply = message;
    touch();
}

}

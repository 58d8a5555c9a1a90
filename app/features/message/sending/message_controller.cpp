#include "features/message/sending/message_controller.h"

#include "config/store_config.h"

namespace palindorvex::message {

MessageController::MessageController(Container& container)
    : m_service(container.read(messageServiceProvider))
    , m_immediateSend(container.read(immediateSendProvider))
    , m_media(container.read(media::mediaServiceProvider))
    , m_auth(container.read(authStateProvider))
    , m_account(container.read(account::baseControllerProvider))
{
}

void MessageController::onDispose()
{
    for (const auto& running : { m_stream, m_upload }) {
        if (running)
            running->cancel();
    }
}

void MessageController::update(int id, const std::function<void(Message&)>& change)
{
    for (auto& message : m_state.items) {
        if (message.id == id)
            change(message);
    }
    if (m_state.item && m_state.item->id == id)
        change(*m_state.item);
}

void MessageController::refreshItem(const Message& fresh)
{
    if (!m_state.item || m_state.item->id != fresh.id)
        return;
    const auto file = m_state.item->file;
    m_state.item = fresh;
    m_state.item->file = file;
}

// Loading

QCoro::Task<> MessageController::index(bool clear, IndexRequest wanted)
{
    const Call call(this);
    const auto load = m_listLoads.take();
    ++m_operations;
    m_state.isLoadingIndex = true;
    m_state.message.clear();
    if (clear)
        m_state.items.clear();
    touch();

    const auto answer = co_await m_service->index(wanted);
    if (call.isOver() || !m_listLoads.isNewest(load))
        co_return;
    m_state.isLoadingIndex = false;
    report(answer);
    if (answer && answer->hasData) {
        const auto& page = answer->data;
        m_state.items = wanted.page == 1 ? page.data : m_state.items + page.data;
        m_state.currentPage = page.meta.currentPage;
        m_state.lastPage = page.meta.lastPage;
        m_state.total = page.meta.total;
    }
    touch();
}

void MessageController::showKept(const QList<Message>& messages)
{
    m_listLoads.invalidate();
    m_state.items = messages;
    m_state.isLoadingIndex = false;
    touch();
}

QCoro::Task<> MessageController::show(int id)
{
    const Call call(this);
    const auto load = m_messageLoads.take();
    m_downloads.invalidate();
    ++m_operations;
    m_state.isLoadingShow = true;
    m_state.isSuccessful = false;
    m_state.message.clear();
    m_state.item.reset();
    m_state.media.reset();
    m_state.isDownloading = false;
    m_state.downloaded = 0;
    m_state.totalDownload = 0;
    touch();

    const auto answer = co_await m_service->show(id);
    if (call.isOver() || !m_messageLoads.isNewest(load))
        co_return;
    m_state.isLoadingShow = false;
    report(answer);
    if (answer && answer->hasData)
        m_state.item = answer->data;
    touch();
}

void MessageController::setData(const Message& message)
{
    m_messageLoads.invalidate();
    m_state.item = message;
    m_state.isLoadingShow = false;
    m_state.message.clear();
    touch();
}

QCoro::Task<> MessageController::indexChat()
{
    const Call call(this);
    const auto load = m_chatLoads.take();
    m_state.isChatLoading = true;
    m_state.isChatSuccessful = false;
    m_state.platforms.clear();
    m_state.message.clear();
    touch();

    const auto answer = co_await m_service->indexChat();
    if (call.isOver() || !m_chatLoads.isNewest(load))
        co_return;
    m_state.isChatLoading = false;
    m_state.isChatSuccessful = answer && answer->status;
    m_state.message = answer ? answer->message : answer.error().message;
    if (answer) {
        m_state.platforms = answer->data;
        m_state.platforms.removeIf(
            [](const auto& platform) { return StoreConfig::hidesPlatform(platform.name); });
    }
    touch();
}

// Choosing recipients

void MessageController::selectAllChats()
{
    choose([](const auto& platform, const auto&) {
        return platform.status == true ? std::optional(true) : std::nullopt;
    });
}

void MessageController::deselectAllChats()
{
    choose([](const auto&, const auto&) { return false; });
}

void MessageController::applySelectionByIds(const QStringList& keys)
{
    const QSet<QString> chosen(keys.begin(), keys.end());
    choose([&](const auto& platform, const auto& chat) {
        return chosen.contains(chatKey(platform, chat));
    });
}

void MessageController::toggleSelection(
    int id, const QString& platform, const QString& type, bool selected)
{
    choose([&](const auto& offered, const auto& chat) {
        const bool isMeant = offered.name == platform && chat.type == type && chat.id == id;
        return isMeant ? std::optional(selected) : std::nullopt;
    });
}

void MessageController::toggleAllSelection(
    const QString& platform, const QString& type, bool selected)
{
    choose([&](const auto& offered, const auto& chat) {
        const bool isMeant = offered.name == platform && chat.type == type;
        return isMeant ? std::optional(selected) : std::nullopt;
    });
}

void MessageController::choose(const ChatChoice& choice)
{
    selectChats(m_state.platforms, choice);
    touch();
}

// Answering and writing anew

void MessageController::setReply(const std::optional<Message>& message)
{
    m_state.selectedReplyMessage = message;
    touch();
}

QCoro::Task<bool> MessageController::refine(RefineRequest wish)
{
    const Call call(this);
    clearAi();
    const auto refinement = m_refinements.take();
    m_state.isLoadingAi = true;

    const auto answer = co_await m_service->refine(wish);
    if (call.isOver() || !m_refinements.isNewest(refinement))
        co_return false;
    m_state.isLoadingAi = false;
    m_state.isSuccessfulAi = answer && answer->status;
    m_state.message = answer ? answer->message : answer.error().message;
    if (answer)
        m_state.aiText = answer->data.text;
    touch();
    co_return m_state.isSuccessfulAi;
}

void MessageController::clearAi()
{
    m_refinements.invalidate();
    m_state.isLoadingAi = false;
    m_state.isSuccessfulAi = false;
    m_state.message.clear();
    m_state.aiText.clear();
    touch();
}

}

#include "features/platform/instagram_controller.h"

#include "features/platform/platform_controller.h"

namespace palindorvex::platform {

namespace {

/// What is left of a page that was unlinked: whether the official sign-in is offered again.
Platform unlinkedPage(bool isOfficialAvailable)
{
    WhatsappConnection connection;
    connection.metadata.object = { { "official_available", isOfficialAvailable } };
    return { .name = "instagram", .connection = connection };
}

}

InstagramController::InstagramController(Container& container)
    : m_container(container)
    , m_service(container.read(instagramServiceProvider))
    , m_account(container.read(account::baseControllerProvider))
    , m_user(m_account->state().user.id)
{
    connect(m_account.get(), &Controller::changed, this, &InstagramController::followUser);
    loadSoon();
}

void InstagramController::followUser()
{
    if (m_user == m_account->state().user.id)
        return;
    m_user = m_account->state().user.id;
    reset();
}

void InstagramController::onReset()
{
    m_state = {};
    // After a sign-out there is nobody to load for.
    if (m_user)
        loadSoon();
}

void InstagramController::loadSoon()
{
    const auto loadFirst = [this] {
        if (!isDisposed())
            load();
    };
    QMetaObject::invokeMethod(this, loadFirst, Qt::QueuedConnection);
}

QCoro::Task<bool> InstagramController::load(bool live)
{
    if (isWorking())
        co_return false;
    const Call call(this);
    begin(&InstagramState::loading);
    const auto detail = co_await m_service->show(live);
    if (call.isOver())
        co_return false;
    detail ? accept(*detail) : fail(detail.error().code);
    co_return bool(detail);
}

QCoro::Task<bool> InstagramController::toggle(bool isOn)
{
    if (isWorking())
        co_return false;
    const Call call(this);
    begin(&InstagramState::busy);
    const auto done = co_await m_service->toggle(isOn);
    if (call.isOver())
        co_return false;
    if (done && m_state.platform)
        m_state.platform->status = isOn;
    co_await reload();
    if (!done && !call.isOver())
        fail(done.error().code);
    co_return bool(done);
}

QCoro::Task<bool> InstagramController::unlink()
{
    if (isWorking())
        co_return false;
    const Call call(this);
    begin(&InstagramState::busy);
    const auto done = co_await m_service->unlink();
    if (call.isOver())
        co_return false;
    if (!done) {
        fail("unlink_failed");
        co_return false;
    }
    const auto health = m_state.shownPlatform().health();
    m_state = { .platform = unlinkedPage(health.instagramOfficialAvailable()) };
    m_account->removePlatform("instagram");
    syncDirectory({ .name = "instagram" });
    co_await load();
    co_return true;
}

QCoro::Task<QString> InstagramController::officialAuthorize()
{
    if (isWorking())
        co_return {};
    const Call call(this);
    begin(&InstagramState::busy);
    const auto address = co_await m_service->officialAuthorize();
    if (call.isOver())
        co_return {};
    if (!address) {
        fail(address.error().code);
        co_return {};
    }
    m_state.busy = false;
    touch();
    co_return *address;
}

QCoro::Task<bool> InstagramController::options(qint64 chatId, Json options)
{
    if (isWorking())
        co_return false;
    const auto replace = [chatId](QList<Chat>& chats, const Chat& saved) {
        std::ranges::replace_if(
            chats, [&](const Chat& chat) { return chat.id == chatId; }, saved);
    };
    co_return co_await changeChats<Chat>(m_service->options(chatId, std::move(options)), replace);
}

QCoro::Task<bool> InstagramController::remove(qint64 chatId)
{
    if (isWorking())
        co_return false;
    const auto remove = [chatId](QList<Chat>& chats, const Done&) {
        chats.removeIf([&](const Chat& chat) { return chat.id == chatId; });
    };
    co_return co_await changeChats<Done>(m_service->remove(chatId), remove);
}

template <class Answer>
QCoro::Task<bool> InstagramController::changeChats(QCoro::Task<InstagramResult<Answer>> request,
    std::function<void(QList<Chat>&, const Answer&)> change)
{
    const Call call(this);
    begin(&InstagramState::busy);
    const auto answer = co_await std::move(request);
    if (call.isOver())
        co_return false;
    if (!answer) {
        fail(answer.error().code);
        co_return false;
    }
    if (m_state.platform && m_state.platform->chats)
        change(*m_state.platform->chats, *answer);
    co_await reload();
    co_return true;
}

void InstagramController::begin(bool InstagramState::*flag)
{
    m_state.*flag = true;
    m_state.error.clear();
    touch();
}

void InstagramController::fail(const QString& code)
{
    m_state.loading = false;
    m_state.busy = false;
    m_state.error = code;
    touch();
}

void InstagramController::accept(const Platform& detail)
{
    m_state = { .platform = detail };
    m_state.platform->name = "instagram";
    touch();
    m_account->syncInstagram(*m_state.platform);
    syncDirectory(rowOf(*m_state.platform));
}

QCoro::Task<> InstagramController::reload()
{
    const Call call(this);
    const auto detail = co_await m_service->show();
    if (call.isOver())
        co_return;
    detail ? accept(*detail) : fail(detail.error().code);
}

void InstagramController::syncDirectory(const IndexPlatform& row)
{
    if (const auto directory = m_container.existing(platformControllerProvider))
        directory->syncDirectoryEntry(row);
}

}

#include "features/platform_kit/chats/account_chat_picker.h"

#include "core/text/digits.h"
#include "core/text/search.h"
#include "core/text/text.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::platform_kit {

using platform::AccountChats;
using platform::WhatsappChat;

AccountChatPicker::AccountChatPicker(std::shared_ptr<platform::PlatformController> messengers)
    : m_messengers(std::move(messengers))
{
    m_typing.setSingleShot(true);
    m_typing.setInterval(600);
    connect(&m_typing, &QTimer::timeout, this, [this] { load(); });
    connect(m_messengers.get(), &Controller::changed, this, &AccountChatPicker::update);
}

const AccountChats& AccountChatPicker::list() const
{
    static const AccountChats none;
    const auto* lists = std::as_const(*m_messengers).state().accountChats(m_messenger);
    const auto known = lists ? lists->find(m_type) : decltype(lists->end()) {};
    return lists && known != lists->end() ? *known : none;
}

void AccountChatPicker::open(const QString& messenger, const QString& type)
{
    m_messenger = messenger;
    m_type = type;
    m_search.clear();
    m_refusal.clear();
    renew();
}

void AccountChatPicker::setSearch(const QString& search)
{
    if (m_search == search)
        return;
    m_search = search;
    m_typing.start();
    update();
}

void AccountChatPicker::clearSearch()
{
    m_search.clear();
    load();
}

void AccountChatPicker::refresh()
{
    m_search.clear();
    m_refusal.clear();
    load(true);
}

void AccountChatPicker::loadMore()
{
    if (!isRefreshing())
        m_messengers->loadEitaaAccount(m_type, {}, true);
}

void AccountChatPicker::renew()
{
    const auto state = loading();
    const bool hasPages = m_messenger == "eitaa_account" && state.isLoaded && state.error.isEmpty()
        && list().search == m_search.trimmed();
    if (hasPages)
        update();
    else
        load();
}

void AccountChatPicker::load(bool isFresh)
{
    m_typing.stop();
    m_messengers->loadAccountChats(m_messenger, m_type, m_search.trimmed(), isFresh);
    update();
}

void AccountChatPicker::update()
{
    const auto wanted = m_search.trimmed();
    const auto adding = "addChat:" + m_messenger + ":";
    QList<AccountChat> rows;
    for (const auto& chat : list().chats) {
        if (!hasWords(chat.title, wanted) && !hasWords(chat.value, wanted))
            continue;
        rows.append(accountChat(chat, m_messenger));
        rows.last().isBeingAdded = m_messengers->busy().contains(adding + chat.value);
    }
    // A chat that the service lists twice is shown once, at its first place.
    m_rows.update(rows);
    touch();
}

AccountChatPicker::Face AccountChatPicker::face() const
{
    if (!rows().isEmpty())
        return List;
    if (isAdding())
        return Adding;
    // Until the service has answered, the list isn't called empty.
    if (loading().isRunning || m_typing.isActive())
        return Waiting;
    if (!loading().error.isEmpty())
        return Failed;
    return m_search.trimmed().isEmpty() ? Nothing : NoMatch;
}

QString AccountChatPicker::countLabel() const
{
    const auto count = localizedDigits(rows().size());
    return text(count + " مورد پیدا شد", count + " found");
}

QString AccountChatPicker::error() const
{
    const auto state = loading();
    return state.isRunning || state.error.isEmpty() ? QString() : platformSetupError(state.error);
}

bool AccountChatPicker::isAdding() const
{
    return std::ranges::any_of(
        m_messengers->busy(), [](const QString& key) { return key.startsWith("addChat:"); });
}

QCoro::Task<OutcomeWith<platform::Chat>> AccountChatPicker::add(QString value)
{
    const auto& chats = list().chats;
    const auto chat = std::ranges::find(chats, value, &WhatsappChat::value);
    if (isAdding() || chat == chats.end())
        co_return {};
    m_refusal.clear();
    const Call call(this);
    const auto stored = co_await m_messengers->storeChat(m_messenger, chat->title, value);
    if (call.isOver())
        co_return stored;
    if (stored.value) {
        Q_EMIT added(*stored.value);
    } else {
        m_refusal = platformSetupError(stored.message);
        // The chat may have been added although the answer was lost, so the list is read again. A
        // list that was loaded page by page stays.
        renew();
    }
    co_return stored;
}

}

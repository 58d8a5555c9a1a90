#include "features/platform_kit/chats/account_chat_picker.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::platform_kit {

using platform::AccountChats;
using platform::WhatsappChat;

AccountChatPicker::AccountChatPicker(
    std::shared_ptr<platform::PlatformController> messengers, std::shared_ptr<AuthState> auth)
    : m_messengers(std::move(messengers))
    , m_auth(std::move(auth))
{
    m_typing.setSingleShot(true);
    m_typing.setInterval(600);
    connect(&m_typing, &QTimer::timeout, this, [this] { ask({ m_search.trimmed() }); });
    connect(m_messengers.get(), &Controller::changed, this, [this] { update(m_isHeld); });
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
    m_typing.stop();
    m_next.reset();
    m_refusal.clear();
    // What another page has loaded may be hours old, and the chats that somebody searched for are
    // not all of them. Of the accounts, only Eitaa's is asked again by itself after a failure.
    const bool hasFailed = !loading().error.isEmpty();
    const bool isOld = loading().isLoaded && !m_opened.contains({ messenger, type });
    m_opened.insert({ messenger, type });
    if (isOld || !list().search.isEmpty() || (hasFailed && messenger == "eitaa_account"))
        m_next = Query();
    update();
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
    ask({});
}

void AccountChatPicker::refresh()
{
    m_search.clear();
    m_refusal.clear();
    ask({ .isFresh = true });
}

void AccountChatPicker::loadMore()
{
    if (!isRefreshing())
        m_messengers->loadEitaaAccount(m_type, {}, true);
}

void AccountChatPicker::ask(const Query& query)
{
    m_typing.stop();
    m_next = query;
    update();
}

void AccountChatPicker::askNext()
{
    const auto state = loading();
    // Signed out, it could only fail, and the next user would find that failure here.
    if (state.isRunning || !m_auth->hasUser())
        return;
    // Nobody has loaded them yet, or they were forgotten since.
    if (!m_next && !state.isLoaded && state.error.isEmpty())
        m_next = Query { m_search.trimmed() };
    if (m_next)
        request(*std::exchange(m_next, std::nullopt));
}

QCoro::Task<Outcome> AccountChatPicker::request(Query query)
{
    if (m_messenger == "whatsapp")
        return m_messengers->loadWhatsappChats(m_type, query.search);
    if (m_messenger == "rubika_plus")
        return m_messengers->loadRubikaPlus(m_type, query.search, query.isFresh);
    if (m_messenger == "splus")
        return m_messengers->loadSplus(m_type, query.search, query.isFresh);
    return m_messengers->loadEitaaAccount(m_type, query.search);
}

void AccountChatPicker::setHeld(bool isHeld)
{
    if (std::exchange(m_isHeld, isHeld) != isHeld)
        update(isHeld);
}

QList<AccountChat> AccountChatPicker::inPlace(const QList<AccountChat>& chats) const
{
    QHash<QString, const AccountChat*> known;
    for (const auto& chat : chats)
        known.insert(chat.value, &chat);
    auto placed = rows();
    for (auto& row : placed) {
        if (const auto* chat = known.value(row.value))
            row = *chat;
        else
            row.isAddable = false;
    }
    return placed + chats;
}

void AccountChatPicker::update(bool isHeld)
{
    if (m_messenger.isEmpty())
        return;
    askNext();
    const auto wanted = m_search.trimmed().toLower();
    const auto adding = "addChat:" + m_messenger + ":";
    QList<AccountChat> rows;
    for (const auto& chat : list().chats) {
        if (!chat.title.toLower().contains(wanted) && !chat.value.toLower().contains(wanted))
            continue;
        rows.append(accountChat(chat, m_messenger));
        rows.last().isBeingAdded = m_messengers->busy().contains(adding + chat.value);
    }
    // Of a chat that comes twice, the first place counts.
    m_rows.update(isHeld ? inPlace(rows) : rows);
    touch();
}

AccountChatPicker::Face AccountChatPicker::face() const
{
    if (!rows().isEmpty())
        return List;
    if (isAdding())
        return Adding;
    // Nothing is missing before the service has said so.
    if (loading().isRunning || m_typing.isActive() || m_next)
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
        // It may have been added all the same: the list tells.
        ask({ m_search.trimmed() });
    }
    co_return stored;
}

}

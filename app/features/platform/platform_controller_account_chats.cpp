// The chats in a linked account, from which the user picks.

#include "features/platform/platform_controller.h"

#include <QHash>

namespace palindorvex::platform {

namespace {

/// Adds more chats to a list: known ones keep their places, new ones come after them.
void merge(QList<WhatsappChat>& chats, const QList<WhatsappChat>& more)
{
    QHash<QString, qsizetype> places;
    for (qsizetype place = 0; place < chats.size(); ++place)
        places.insert(chats[place].value, place);
    for (const auto& chat : more) {
        const auto place = places.value(chat.value, chats.size());
        if (place < chats.size()) {
            chats[place] = chat;
        } else {
            places.insert(chat.value, place);
            chats.append(chat);
        }
    }
}

}

Loading& PlatformController::chatsLoading(const QString& name, const QString& type)
{
    return m_chatsLoading[{ name, type }];
}

LoadState PlatformController::accountChatsLoading(const QString& name, const QString& type)
{
    return chatsLoading(name, type).state();
}

QCoro::Task<Outcome> PlatformController::loadWhatsappChats(QString type, QString search)
{
    return loadWholeList("whatsapp", &PlatformService::showChats, { type, search });
}

QCoro::Task<Outcome> PlatformController::loadSplus(QString type, QString search, bool refresh)
{
    return loadWholeList("splus", &PlatformService::showSplus, { type, search, refresh });
}

QCoro::Task<Outcome> PlatformController::loadRubikaPlus(QString type, QString search, bool refresh)
{
    return loadWholeList(
        "rubika_plus", &PlatformService::showRubikaPlus, { type, search, refresh });
}

QCoro::Task<Outcome> PlatformController::loadAccountChats(
    QString name, QString type, QString search, bool refresh)
{
    if (name == "whatsapp")
        return loadWhatsappChats(type, search);
    if (name == "rubika_plus")
        return loadRubikaPlus(type, search, refresh);
    return name == "splus" ? loadSplus(type, search, refresh) : loadEitaaAccount(type, search);
}

QCoro::Task<Outcome> PlatformController::loadWholeList(
    QString name, ChatRequest request, ChatQuery query)
{
    Load load(this, chatsLoading(name, query.type));
    const auto answer = co_await load.answer([&] { return (*m_service.*request)(query); });
    if (answer)
        (*m_state.accountChats(name))[query.type]
            = { .chats = answer->data.value_or(QList<WhatsappChat>()), .search = query.search };
    co_return load.outcome();
}

QCoro::Task<Outcome> PlatformController::loadEitaaAccount(QString type, QString search, bool more)
{
    auto& loading = chatsLoading("eitaa_account", type);
    const auto known = m_state.eitaaAccountChatsByType.value(type);
    if (more && (loading.isRunning() || !known.hasMore))
        co_return {};
    const ChatQuery query { type, more ? known.search : search };
    const auto cursor = more ? known.cursor : QString();
    Load load(this, loading);
    const auto page
        = co_await load.answer([&] { return m_service->showEitaaAccount(query, cursor); });
    if (page) {
        auto& list = m_state.eitaaAccountChatsByType[type];
        if (!more)
            list.chats.clear();
        merge(list.chats, page->items);
        list.search = query.search;
        list.hasMore = page->hasMore;
        list.cursor = page->nextCursor;
    }
    co_return load.outcome();
}

void PlatformController::forgetAccountChats(const QString& name)
{
    if (auto* lists = m_state.accountChats(name))
        lists->clear();
    for (auto& [list, loading] : m_chatsLoading) {
        if (list.first == name)
            loading.forget();
    }
    touch();
}

void PlatformController::markAsAdded(const QString& name, const QString& value)
{
    auto* lists = m_state.accountChats(name);
    if (!lists || value.isEmpty())
        return;
    for (auto list = lists->begin(); list != lists->end(); ++list) {
        for (auto& chat : list->chats)
            chat.alreadyAdded = chat.alreadyAdded || chat.value == value;
        chatsLoading(name, list.key()).outdate();
    }
}

}

// The chats in a linked account, from which the user picks.

#include "core/network/transport_error.h"
#include "core/text/text.h"
#include "features/platform/platform_controller.h"

#include <QHash>

namespace palindorvex::platform {

namespace {

// Falls back to the general failure text, so that a refusal without a message still has something
// to show.
QString reasonOf(const QString& message)
{
    return message.isEmpty() ? unexpectedFailure().message : message;
}

QString pageIsMissing()
{
    return text(
        "ادامه فهرست چت‌ها دریافت نشد. دوباره تلاش کنید.",
        "Could not load the next chat page. Try again.");
}

/// Known chats keep their places; new ones come after them.
void merge(QList<WhatsappChat>& chats, const QList<WhatsappChat>& more)
{
    QHash<QString, qsizetype> places;
    for (qsizetype place = 0; place < chats.size(); ++place)
        places.insert(chats[place].value, place);
    for (const auto& chat : more) {
        // The end of the list stands for "not known". With a and b held, the page b, c, c replaces
        // b at 1, appends c at 2, and then finds c there and replaces it instead of adding it
        // twice.
        const auto place = places.value(chat.value, chats.size());
        if (place < chats.size()) {
            chats[place] = chat;
        } else {
            places.insert(chat.value, place);
            chats.append(chat);
        }
    }
}

/// A page that leads back to itself would be asked for without end.
bool leadsOn(const EitaaAccountChatPage& page, const QString& cursor)
{
    return !page.hasMore || (!page.nextCursor.isEmpty() && page.nextCursor != cursor);
}

void take(AccountChats& list, const EitaaAccountChatPage& page, const QString& cursor)
{
    // A refused page leaves the chats, the cursor and hasMore as they were, so the same page can
    // be asked for again.
    if (!page.status || !leadsOn(page, cursor)) {
        list.error = page.message.isEmpty() ? pageIsMissing() : page.message;
        return;
    }
    // An empty cursor means the first page. The old chats are dropped only here, once their
    // replacement has arrived.
    if (cursor.isEmpty())
        list.chats.clear();
    merge(list.chats, page.items);
    list.isLoaded = true;
    list.hasMore = page.hasMore;
    list.cursor = page.nextCursor;
}

}

QCoro::Task<> PlatformController::loadWhatsappChats(QString type, QString search)
{
    return loadAccountChats(
        &PlatformState::whatsappChatsByType, &PlatformService::showChats, { type, search });
}

QCoro::Task<> PlatformController::loadSplus(QString type, QString search, bool refresh)
{
    return loadAccountChats(
        &PlatformState::splusChatsByType, &PlatformService::showSplus, { type, search, refresh });
}

QCoro::Task<> PlatformController::loadRubikaPlus(QString type, QString search, bool refresh)
{
    return loadAccountChats(&PlatformState::rubikaPlusChatsByType, &PlatformService::showRubikaPlus,
        { type, search, refresh });
}

// Gives the load a number of its own, by which endLoad later tells whether an answer is still the
// one awaited.
AccountChats& PlatformController::startLoad(AccountChats& list)
{
    list.load = m_accountChatLoads.take();
    list.error.clear();
    touch();
    return list;
}

AccountChats* PlatformController::endLoad(
    AccountChatsByType& lists, const QString& type, quint64 load)
{
    // The list is gone when the messenger was unlinked meanwhile.
    const auto list = lists.find(type);
    // A newer load has put its own number on the list, so the answer to an older one is dropped
    // here and can't overwrite it.
    if (list == lists.end() || list->load != load)
        return nullptr;
    list->load = 0;
    touch();
    return &*list;
}

// Shared by the messengers whose chats come in a single answer; the callers pass which lists to
// fill and which request to send. A second call for a type that is still loading does nothing.
QCoro::Task<> PlatformController::loadAccountChats(
    ChatLists lists, ChatRequest request, ChatQuery query)
{
    auto& list = (m_state.*lists)[query.type];
    if (list.isLoading())
        co_return;
    const Call call(this);
    const auto load = startLoad(list).load;
    const auto answer = co_await (*m_service.*request)(query);
    // The list is looked up again after the wait, because the reference from before may no longer
    // be valid. The call is checked first, before any member is touched.
    auto* loaded = call.isOver() ? nullptr : endLoad(m_state.*lists, query.type, load);
    if (!loaded)
        co_return;
    // Two failures are told apart: no answer at all carries its own error, while an answer with a
    // false status brings the service's message.
    if (!answer || !answer->status) {
        loaded->error = answer ? reasonOf(answer->message) : answer.error().message;
        co_return;
    }
    // An accepted answer without data counts as loaded, with no chats.
    loaded->chats = answer->data.value_or(QList<WhatsappChat>());
    loaded->isLoaded = true;
}

// A new search may start while another is loading and takes its place; a further page may not. For
// a further page `search` is ignored and the one stored with the list is used, so that the cursor
// and the search belong together.
QCoro::Task<> PlatformController::loadEitaaAccount(QString type, QString search, bool more)
{
    if (!shown("eitaa_account"))
        co_return;
    auto& list = m_state.eitaaAccountChatsByType[type];
    if (more && (list.isLoading() || !list.hasMore))
        co_return;
    if (!more) {
        list.search = search;
        list.cursor.clear();
        list.hasMore = false;
    }
    const Call call(this);
    const auto load = startLoad(list).load;
    // Copied before the wait, since a new search may clear the list's cursor meanwhile; take needs
    // the one that was sent.
    const auto cursor = list.cursor;
    const auto page = co_await m_service->showEitaaAccount({ type, list.search }, cursor);
    auto* loaded = call.isOver() ? nullptr : endLoad(m_state.eitaaAccountChatsByType, type, load);
    if (!loaded)
        co_return;
    if (page)
        take(*loaded, *page, cursor);
    else
        loaded->error = page.error().message;
}

}

#include "features/account/keys/chat_access.h"

#include "core/design/messengers.h"
#include "core/text/search.h"

namespace palindorvex::account {

void ChatAccess::begin(const QList<ApiChat>& chats)
{
    m_chats = chats;
    m_search.clear();
    allowAll(true);
}

void ChatAccess::setSearch(const QString& search)
{
    if (std::exchange(m_search, search) != search)
        update();
}

void ChatAccess::allowAll(bool isForAll)
{
    m_isForAll = isForAll;
    m_allowed.clear();
    for (const auto& chat : isForAll ? m_chats : QList<ApiChat>())
        m_allowed.insert(chat.id);
    update();
}

void ChatAccess::allow(qint64 chat, bool isAllowed)
{
    m_isForAll = false;
    if (isAllowed)
        m_allowed.insert(chat);
    else
        m_allowed.erase(chat);
    update();
}

QList<qint64> ChatAccess::allowed() const
{
    QList<qint64> allowed;
    for (const auto& chat : m_chats) {
        if (m_allowed.contains(chat.id))
            allowed.append(chat.id);
    }
    return allowed;
}

bool ChatAccess::matches(const ApiChat& chat) const
{
    const auto words = chat.title + " " + getPlatformName(chat.messenger);
    return hasWords(words, m_search.trimmed());
}

void ChatAccess::update()
{
    QStringList messengers;
    QHash<QString, QList<ApiChatRow>> chatsOf;
    for (const auto& chat : m_chats) {
        if (!matches(chat))
            continue;
        auto& rows = chatsOf[chat.messenger];
        if (rows.isEmpty())
            messengers.append(chat.messenger);
        rows.append(
            { chat.id, chat.title, rows.isEmpty() ? getPlatformName(chat.messenger) : QString(),
                m_allowed.contains(chat.id) });
    }
    QList<ApiChatRow> rows;
    for (const auto& messenger : messengers)
        rows += chatsOf[messenger];
    m_rows.update(rows);
    Q_EMIT changed();
}

}

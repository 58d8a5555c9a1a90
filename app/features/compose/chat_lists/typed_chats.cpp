#include "features/compose/chat_lists/typed_chats.h"

#include "core/text/text.h"

namespace palindorvex::compose {

void TypedChats::setMessenger(const QString& messenger)
{
    m_messenger = messenger;
    update();
}

void TypedChats::setType(const QString& type)
{
    m_type = type;
    update();
}

void TypedChats::setSearch(const QString& search)
{
    m_search = search;
    update();
}

void TypedChats::update()
{
    if (!m_selection)
        return;
    QList<ChatRow> rows;
    bool isSomeSelected = false;
    bool isSomeLeft = false;
    for (const auto& platform : m_selection->offered()) {
        if (platform.name != m_messenger)
            continue;
        for (const auto& chat : platform.chats) {
            if (!chat.canSend || chat.type != m_type || !matches(chat, m_search))
                continue;
            const bool isSelected = m_selection->contains(m_messenger, chat.id);
            (isSelected ? isSomeSelected : isSomeLeft) = true;
            rows.append(chatRow(chat, isSelected));
        }
    }
    m_isAllSelected = isSomeSelected && !isSomeLeft;
    m_rows.update(rows);
    Q_EMIT changed();
}

QString TypedChats::label() const
{
    if (m_type == "publication")
        return text("پیج من", "My page");
    if (m_type == "channel")
        return text("کانال ها", "Channels");
    if (m_type == "group")
        return text("گروه ها", "Groups");
    return text("کاربر ها", "Users");
}

void TypedChats::toggle(const ChatRow& row)
{
    m_selection->toggleSelection(row.id, m_messenger, m_type, !row.isSelected);
}

void TypedChats::toggleAll()
{
    QSet<qint64> found;
    for (const auto& row : m_rows.rows())
        found.insert(row.id);
    m_selection->toggleChats(m_messenger, found, !m_isAllSelected);
}

}

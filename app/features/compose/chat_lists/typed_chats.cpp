#include "features/compose/chat_lists/typed_chats.h"

#include "core/text/text.h"

namespace palindorvex::compose {

TypedChats::TypedChats(QObject* parent)
    : QObject(parent)
    , m_messages(Container::current().read(message::messageControllerProvider))
{
    connect(m_messages.get(), &Controller::changed, this, &TypedChats::update);
}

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
    QList<ChatRow> rows;
    bool isSomeSelected = false;
    bool isSomeLeft = false;
    for (const auto& platform : m_messages->state().platforms) {
        if (platform.name != m_messenger)
            continue;
        for (const auto& chat : platform.chats) {
            if (!chat.canSend || chat.type != m_type)
                continue;
            (chat.isSelected ? isSomeSelected : isSomeLeft) = true;
            if (matches(chat, m_search))
                rows.append(chatRow(chat));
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
    m_messages->toggleSelection(row.id, m_messenger, m_type, !row.isSelected);
}

void TypedChats::toggleAll()
{
    m_messages->toggleAllSelection(m_messenger, m_type, !m_isAllSelected);
}

}

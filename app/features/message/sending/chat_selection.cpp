/*
 * Keeps the wanted chat ids in m_chosen, apart from the chats on offer, and derives m_recipients
 * from both. Each selecting method edits m_chosen and ends in update(), which rebuilds the
 * recipients and then calls touch(); another list from SendableChats reaches update() through
 * follow(). Ids may be noted before their chats are loaded, so update() drops the unmatched ones
 * only once the list has loaded.
 */
#include "features/message/sending/chat_selection.h"

namespace palindorvex::message {

ChatSelection::ChatSelection(Container& container)
    : m_chats(container.read(sendableChatsProvider))
{
    connect(m_chats.get(), &Controller::changed, this, &ChatSelection::follow);
    follow();
}

// isSharedWith() compares the storage of the two lists and not their elements, which is cheap. An
// equal list with storage of its own still leads to an update.
void ChatSelection::follow()
{
    // SendableChats also changes while it reads its list again. Only another list matters here.
    if (!m_seen.isSharedWith(offered()))
        update();
}

void ChatSelection::selectAllChats()
{
    // Chats of the other messengers get no value, so what was chosen there stays chosen.
    choose([](const auto& platform, const auto&) {
        return platform.status == true ? std::optional(true) : std::nullopt;
    });
}

void ChatSelection::deselectAllChats()
{
    m_chosen.clear();
    update();
}

void ChatSelection::applySelectionByIds(const QStringList& keys)
{
    m_chosen.clear();
    // "bale:42" puts 42 into the set of "bale". A key without a readable number gives the id 0.
    for (const auto& key : keys)
        m_chosen[key.section(':', 0, 0)].insert(key.section(':', 1).toLongLong());
    update();
}

void ChatSelection::toggleSelection(
    qint64 id, const QString& platform, const QString& type, bool selected)
{
    choose([&](const auto& offered, const auto& chat) {
        const bool isMeant = offered.name == platform && chat.type == type && chat.id == id;
        return isMeant ? std::optional(selected) : std::nullopt;
    });
}

void ChatSelection::toggleAllSelection(const QString& platform, const QString& type, bool selected)
{
    choose([&](const auto& offered, const auto& chat) {
        const bool isMeant = offered.name == platform && chat.type == type;
        return isMeant ? std::optional(selected) : std::nullopt;
    });
}

void ChatSelection::toggleMessenger(const QString& platform, bool selected)
{
    choose([&](const auto& offered, const auto&) {
        return offered.name == platform ? std::optional(selected) : std::nullopt;
    });
}

void ChatSelection::toggleChats(const QString& platform, const QSet<qint64>& ids, bool selected)
{
    choose([&](const auto& offered, const auto& chat) {
        const bool isMeant = offered.name == platform && ids.contains(chat.id);
        return isMeant ? std::optional(selected) : std::nullopt;
    });
}

void ChatSelection::choose(const Choice& choice)
{
    for (const auto& platform : offered()) {
        auto& chosen = m_chosen[platform.name];
        for (const auto& chat : platform.chats) {
            const auto selected = choice(platform, chat);
            // An empty optional equals neither true nor false, so such a chat falls through both
            // branches.
            if (selected == true)
                chosen.insert(chat.id);
            else if (selected == false)
                chosen.remove(chat.id);
        }
    }
    update();
}

void ChatSelection::update()
{
    // This copy shares its storage with the offered list until that list is replaced, and follow()
    // relies on it.
    m_seen = offered();
    m_recipients.clear();
    // Gathers the ids that are on offer and can be sent to. With 42 and 7 wanted under a messenger
    // that offers only 42, it holds 42; the 7 stays in m_chosen while the list is still loading.
    QHash<QString, QSet<qint64>> chosen;
    for (const auto& platform : std::as_const(m_seen)) {
        const auto wanted = m_chosen.value(platform.name);
        QList<SendMessageChat> chats;
        for (const auto& chat : platform.chats) {
            if (!chat.canSend || !wanted.contains(chat.id))
                continue;
            chats.append(chat);
            chosen[platform.name].insert(chat.id);
        }
        if (chats.isEmpty())
            continue;
        // The copy keeps the messenger's other fields; only its chats are narrowed to the chosen
        // ones.
        m_recipients.append(platform);
        m_recipients.last().chats = chats;
    }
    // A chat that goes, and is offered again later, is not chosen by itself.
    if (m_chats->loading().isLoaded())
        m_chosen = chosen;
    touch();
}

}

#include "features/autosend/wizard/autosend_setup.h"

#include <algorithm>

namespace palindorvex::autosend {

namespace {

template <class Chat> bool contains(const QList<Chat>& chats, qint64 id)
{
    return std::ranges::find(chats, id, &AutosendChat::id) != chats.end();
}

template <class Chat> void remove(QList<Chat>& chats, qint64 id)
{
    chats.removeIf([id](const AutosendChat& chat) { return chat.id == id; });
}

}

bool AutosendSetup::isSource(qint64 chat) const { return contains(sources, chat); }
bool AutosendSetup::isDestination(qint64 chat) const { return contains(destinations, chat); }

StoreRequest AutosendSetup::toRequest() const
{
    StoreRequest request { *this };
    for (const auto& chat : sources)
        request.sourceChatIds.append(chat.id);
    QStringList ids;
    for (const auto& chat : destinations)
        ids.append(QString::number(chat.id));
    request.chatIds = ids.join(',');
    request.statusChatId = statusChat ? statusChat->id : 0;
    request.filters = filters;
    return request;
}

AutosendSetup newSetup() { return { { .splitLongMessages = true, .splitLongCaptions = true } }; }

AutosendSetup setupOf(const ShowData& rule)
{
    AutosendSetup setup { rule };
    setup.id = rule.id;
    setup.sources = rule.sources();
    setup.platform = setup.sources.value(0).platformName;
    setup.statusChat = rule.statusChat;
    setup.destinations = rule.destinations();
    setup.filters = rule.filters;
    return setup;
}

void AutosendDraft::resume(const AutosendSetup& original, const AutosendSetup& setup)
{
    m_original = original;
    m_setup = setup;
}

void AutosendDraft::changeSourceChat(const QString& platform)
{
    m_setup.platform = platform;
    m_setup.sources.clear();
    m_setup.statusChat.reset();
}

bool AutosendDraft::toggleSource(qint64 chat)
{
    if (m_setup.isSource(chat)) {
        remove(m_setup.sources, chat);
        return true;
    }
    const auto source = platform(m_setup.platform);
    const auto chats = sourceChats();
    const auto chosen = std::ranges::find(chats, chat, &AutosendChat::id);
    if (chosen == chats.end() || takenChats().contains(chat))
        return true;
    if (!takesSeveralSources())
        m_setup.sources.clear();
    else if (const auto most = m_state.limits.sources; most >= 0 && m_setup.sources.size() >= most)
        return false;
    m_setup.sources.append(withPlatform(source, *chosen));
    remove(m_setup.destinations, chat);
    if (m_setup.isStatusChat(chat))
        m_setup.statusChat.reset();
    return true;
}

bool AutosendDraft::takesSeveralSources() const
{
    return m_state.limits.sources != 1 || m_setup.sources.size() > 1;
}

void AutosendDraft::changeStatusChat(qint64 chat)
{
    const auto chats = statusChats();
    const auto chosen = std::ranges::find(chats, chat, &AutosendChat::id);
    if (chosen != chats.end())
        m_setup.statusChat = withPlatform(platform(m_setup.platform), *chosen);
}

void AutosendDraft::toggleSelection(qint64 chat, bool isSelected)
{
    remove(m_setup.destinations, chat);
    if (!isSelected)
        return;
    for (const auto& platform : platforms()) {
        for (const auto& offered : destinationChats(platform)) {
            if (offered.id == chat)
                m_setup.destinations.append(withPlatform(platform, offered));
        }
    }
}

void AutosendDraft::toggleAllSelection(
    const AutosendPlatform& from, const QList<AutosendChat>& chats, bool isSelected)
{
    for (const auto& chat : chats) {
        remove(m_setup.destinations, chat.id);
        if (isSelected)
            m_setup.destinations.append(withPlatform(from, chat));
    }
}

bool AutosendDraft::follow()
{
    const auto before = std::pair(m_original, m_setup);
    const auto* rule = m_state.rule(m_setup.id);
    const auto stillUsed = rule ? rule->usedIds() : QSet<qint64>();
    const auto isGone = [&](const AutosendChatWithPlatform& chat) {
        const auto known
            = std::ranges::find(m_state.platforms, chat.platformName, &AutosendPlatform::name);
        // A messenger without a connection tells nothing of its chats.
        return known != m_state.platforms.end() && known->status && !contains(known->chats, chat.id)
            && !stillUsed.contains(chat.id);
    };
    for (auto* setup : { &m_original, &m_setup }) {
        setup->sources.removeIf(isGone);
        setup->destinations.removeIf(isGone);
        if (setup->statusChat && isGone(*setup->statusChat))
            setup->statusChat.reset();
    }
    return before != std::pair(m_original, m_setup);
}

QList<AutosendPlatform> AutosendDraft::platforms() const
{
    auto platforms = m_state.platforms;
    auto used
        = m_original.sources + m_original.destinations + m_setup.sources + m_setup.destinations;
    for (const auto& statusChat : { m_original.statusChat, m_setup.statusChat }) {
        if (statusChat)
            used.append(*statusChat);
    }
    for (const auto& chat : used) {
        auto platform = std::ranges::find(platforms, chat.platformName, &AutosendPlatform::name);
        if (platform == platforms.end())
            platform = platforms.insert(platforms.end(), { .name = chat.platformName });
        if (!contains(platform->chats, chat.id))
            platform->chats.append(chat);
    }
    return platforms;
}

QList<AutosendChat> AutosendDraft::sourceChats() const
{
    auto chats = platform(m_setup.platform).chats;
    chats.removeIf([this](const AutosendChat& chat) {
        return !m_original.isSource(chat.id) && !m_setup.isSource(chat.id)
            && !canUseChatAsSource(m_setup.platform, chat);
    });
    return chats;
}

QSet<qint64> AutosendDraft::takenChats() const { return m_state.otherUsedIds(m_setup.id); }

QList<AutosendChat> AutosendDraft::statusChats() const
{
    const auto otherSources = m_state.otherSourceIds(m_setup.id);
    auto chats = platform(m_setup.platform).chats;
    chats.removeIf([&](const AutosendChat& chat) {
        if (m_setup.isSource(chat.id) || m_setup.isDestination(chat.id))
            return true;
        return !m_original.isStatusChat(chat.id) && !m_setup.isStatusChat(chat.id)
            && (otherSources.contains(chat.id) || !canUseChatAsDestination(m_setup.platform, chat));
    });
    return chats;
}

QList<AutosendChat> AutosendDraft::destinationChats(const AutosendPlatform& platform) const
{
    const auto otherSources = m_state.otherSourceIds(m_setup.id);
    const bool isOn = platform.status.value_or(false);
    auto chats = platform.chats;
    chats.removeIf([&](const AutosendChat& chat) {
        if (m_setup.isSource(chat.id) || m_setup.isStatusChat(chat.id))
            return true;
        return !m_original.isDestination(chat.id) && !m_setup.isDestination(chat.id)
            && (!isOn || otherSources.contains(chat.id) || !destinationTypes().contains(chat.type)
                || !canUseChatAsDestination(platform.name, chat));
    });
    return chats;
}

AutosendPlatform AutosendDraft::platform(const QString& name) const
{
    const auto all = platforms();
    const auto platform = std::ranges::find(all, name, &AutosendPlatform::name);
    return platform == all.end() ? AutosendPlatform { .name = name } : *platform;
}

}

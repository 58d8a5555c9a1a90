#pragma once

#include "features/autosend/autosend_state.h"

namespace palindorvex::autosend {

/// What can be changed of a rule.
struct AutosendSetup : AutosendSettings {
    /// 0 for a new one.
    qint64 id = 0;
    /// The messenger of all sources.
    QString platform;
    QList<AutosendChatWithPlatform> sources;
    std::optional<AutosendChatWithPlatform> statusChat;
    /// Never a source, nor the chat for reports.
    QList<AutosendChatWithPlatform> destinations;
    AutosendFilters filters;

    bool isSource(qint64 chat) const;
    bool isStatusChat(qint64 chat) const { return statusChat && statusChat->id == chat; }
    bool isDestination(qint64 chat) const;
    StoreRequest toRequest() const;
    bool operator==(const AutosendSetup&) const = default;
};
AutosendSetup newSetup();
AutosendSetup setupOf(const ShowData& rule);

/// A rule while it is made or changed: which chats it may use, and in which role. Nothing of it has
/// reached the service.
///
/// What the rule uses already, or was chosen, stays possible, also while its messenger can't offer
/// it: an hour without a connection costs no destinations.
class AutosendDraft {
public:
    explicit AutosendDraft(const AutosendState& state)
        : m_state(state)
    {
    }

    void begin(const AutosendSetup& setup) { resume(setup, setup); }
    void resume(const AutosendSetup& original, const AutosendSetup& setup);
    const AutosendSetup& setup() const { return m_setup; }
    const AutosendSetup& original() const { return m_original; }
    bool isChanged() const { return m_setup != m_original; }

    /// Begins anew with the sources, on this messenger.
    void changeSourceChat(const QString& platform);
    /// Whether it took the chat, or gave it up; not when the rule has as many as it may.
    bool toggleSource(qint64 chat);
    /// Several can be chosen, rather than one in place of another.
    bool takesSeveralSources() const;
    void changeStatusChat(qint64 chat);
    void toggleSelection(qint64 chat, bool isSelected);
    void toggleAllSelection(const QString& platform, bool isSelected);
    void change(const AutosendSettings& settings)
    {
        static_cast<AutosendSettings&>(m_setup) = settings;
    }
    /// Takes the rule as it is by now, unless it is changed here, and drops chats that were
    /// removed: the service takes no rule with them. Whether anything is different.
    bool follow();
    void change(const Json& filters) { m_setup.filters = withChanges(m_setup.filters, filters); }

    /// All messengers, also those of which only this rule still knows chats.
    QList<AutosendPlatform> platforms() const;
    /// Of the chosen messenger.
    QList<AutosendChat> sourceChats() const;
    /// Another rule uses the chat.
    bool isTaken(qint64 chat) const;
    QList<AutosendChat> statusChats() const;
    /// Where posts can go on this messenger. While it isn't on, only what the rule has there.
    QList<AutosendChat> destinationChats(const AutosendPlatform& platform) const;

private:
    AutosendPlatform platform(const QString& name) const;

    const AutosendState& m_state;
    AutosendSetup m_setup;
    /// As it began.
    AutosendSetup m_original;
};

}

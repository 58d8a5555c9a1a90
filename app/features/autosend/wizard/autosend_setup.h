#pragma once

#include "features/autosend/autosend_state.h"

namespace palindorvex::autosend {

/// Everything of a rule that the wizard can change.
struct AutosendSetup : AutosendSettings {
    /// The rule's id; 0 for a new rule.
    qint64 id = 0;
    /// The messenger of all sources.
    QString platform;
    QList<AutosendChatWithPlatform> sources;
    std::optional<AutosendChatWithPlatform> statusChat;
    /// The chats to which posts go; never a source, nor the chat for reports.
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

/// A rule while it is made or changed: what the user has chosen, and which chats can be chosen. The
/// service knows nothing of it yet.
///
/// A chat that the rule already uses, or that was chosen, can still be chosen while its messenger
/// isn't connected: an hour without a connection costs no destinations.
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

    /// Chooses the messenger of the sources. The sources and the chat for reports have to be chosen
    /// again.
    void changeSourceChat(const QString& platform);
    /// Adds a source, or removes it. False when the rule already has as many sources as it may.
    bool toggleSource(qint64 chat);
    /// Whether several sources can be chosen; otherwise each one takes the place of the last.
    bool takesSeveralSources() const;
    void changeStatusChat(qint64 chat);
    void toggleSelection(qint64 chat, bool isSelected);
    void toggleAllSelection(
        const AutosendPlatform& from, const QList<AutosendChat>& chats, bool isSelected);
    void change(const AutosendSettings& settings)
    {
        static_cast<AutosendSettings&>(m_setup) = settings;
    }
    /// Takes out the chats that no longer exist. True when the draft is different now.
    bool follow();
    void change(const Json& filters) { m_setup.filters = withChanges(m_setup.filters, filters); }

    /// All messengers with their chats, also those that the service doesn't list now but this rule
    /// uses.
    QList<AutosendPlatform> platforms() const;
    /// The chats of the chosen messenger that can be a source.
    QList<AutosendChat> sourceChats() const;
    /// The chats that other rules use.
    QSet<qint64> takenChats() const;
    QList<AutosendChat> statusChats() const;
    /// The chats of this messenger that can be a destination. While its sending isn't on, only
    /// those that the rule already has.
    QList<AutosendChat> destinationChats(const AutosendPlatform& platform) const;

private:
    AutosendPlatform platform(const QString& name) const;

    const AutosendState& m_state;
    AutosendSetup m_setup;
    /// The rule as it was when the wizard opened.
    AutosendSetup m_original;
};

}

#pragma once

#include "features/message/sending/sendable_chats.h"

#include <QSet>

namespace palindorvex::message {

/// Which of the session's chats the next message of a page goes to. Each page has its own. A chat
/// that takes no messages is never chosen.
class ChatSelection : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Made by the page whose messages it directs")

public:
    explicit ChatSelection(Container& container);

    /// The messengers with all their chats, chosen or not.
    const QList<SendMessagePlatform>& offered() const { return m_chats->platforms(); }
    /// The messengers with chosen chats, and with these chats alone.
    const QList<SendMessagePlatform>& recipients() const { return m_recipients; }
    bool contains(const QString& messenger, qint64 chat) const
    {
        return m_chosen.value(messenger).contains(chat);
    }

    void selectAllChats();
    void deselectAllChats();
    /// Chooses exactly the chats with these keys, such as "bale:42". The list of chats may be
    /// loaded later.
    void applySelectionByIds(const QStringList& keys);
    void toggleSelection(qint64 id, const QString& platform, const QString& type, bool selected);
    void toggleAllSelection(const QString& platform, const QString& type, bool selected);
    void toggleMessenger(const QString& platform, bool selected);
    void toggleChats(const QString& platform, const QSet<qint64>& ids, bool selected);
    /// The keys of the chosen chats, in the order shown.
    QStringList getSelectedChatIds() const { return chatKeys(m_recipients); }

private:
    /// Says of a chat whether to choose it; without a value, the chat stays as it is.
    using Choice
        = std::function<std::optional<bool>(const SendMessagePlatform&, const SendMessageChat&)>;
    void choose(const Choice& choice);
    void follow();
    void update();

    std::shared_ptr<SendableChats> m_chats;
    /// The list of chats at the last update.
    QList<SendMessagePlatform> m_seen;
    QHash<QString, QSet<qint64>> m_chosen;
    QList<SendMessagePlatform> m_recipients;
};

}

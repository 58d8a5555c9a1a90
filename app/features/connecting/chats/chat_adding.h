#pragma once

#include "features/connecting/chats/adding_words.h"
#include "features/connecting/chats/chat_steps.h"
#include "features/connecting/chats/chat_troubles.h"
#include "features/connecting/steps/addable_kind.h"
#include "features/platform/platform_controller.h"

#include <QElapsedTimer>
#include <QSet>

namespace palindorvex::connecting {

/// Gives a bot one more chat, or the gateway one more of Eitaa's channels: its kind, what to do in
/// the messenger, then the chat itself, and what came of it. AddChatScreen is its view, and
/// ClassicAddChat where the steps are written.
///
/// Its `busy` keys are "lookUp", "add" and "check". Until the service has answered, the step stays.
class ChatAdding : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by chatAddingProvider")
    Q_PROPERTY(Face face READ face NOTIFY changed)
    /// Of `steps`, or one of the last ones.
    Q_PROPERTY(int step READ step NOTIFY changed)
    Q_PROPERTY(bool isBusy READ isBusy NOTIFY changed)

    // What the user enters, and what is said to it.
    Q_PROPERTY(QString identifier READ identifier WRITE setIdentifier NOTIFY changed)
    Q_PROPERTY(QString error MEMBER m_error NOTIFY changed)
    Q_PROPERTY(QString info MEMBER m_info NOTIFY changed)
    /// Why chats that were sent /start have not arrived.
    Q_PROPERTY(
        QList<palindorvex::platform::BotLog> registerErrors MEMBER m_registerErrors NOTIFY changed)
    /// The chat that was looked up and is not added.
    Q_PROPERTY(palindorvex::platform::PreviewChat found READ found NOTIFY changed)
    Q_PROPERTY(bool hasFound READ hasFound NOTIFY changed)
    Q_PROPERTY(bool canAddFound READ canAddFound NOTIFY changed)
    /// What the bot can't do there, and why.
    Q_PROPERTY(QStringList foundLimits READ foundLimits NOTIFY changed)

    Q_PROPERTY(QList<palindorvex::platform::Chat> added MEMBER m_added NOTIFY changed)
    /// They were found by a check, as many as there were.
    Q_PROPERTY(bool haveRegistered MEMBER m_haveRegistered NOTIFY changed)
    /// That they were added.
    Q_PROPERTY(QString success READ success NOTIFY changed)

    // What the steps show and say: they change with the kind, and as the bot becomes known.
    Q_PROPERTY(QString messenger READ messenger NOTIFY guided)
    Q_PROPERTY(palindorvex::connecting::ChatBot bot READ bot NOTIFY guided)
    /// As it was chosen.
    Q_PROPERTY(QString kind READ kind NOTIFY guided)
    Q_PROPERTY(int lastStep READ lastStep NOTIFY guided)
    Q_PROPERTY(QList<palindorvex::connecting::AddableKind> kinds MEMBER m_kinds NOTIFY guided)
    /// As many as the longest way has; what is left over is empty.
    Q_PROPERTY(QList<palindorvex::connecting::ChatStep> steps READ steps NOTIFY guided)
    Q_PROPERTY(palindorvex::connecting::AddingWords words READ words NOTIFY guided)
    Q_PROPERTY(QList<palindorvex::connecting::ChatTrouble> troubles READ troubles NOTIFY guided)
    /// The chat after /start.
    Q_PROPERTY(palindorvex::scenes::SceneMoves startedChat READ startedChat NOTIFY guided)
    Q_PROPERTY(palindorvex::scenes::SceneMoves numberPlace READ numberPlace CONSTANT)
    /// A scenes::SceneBrand.
    Q_PROPERTY(int brand READ brand NOTIFY guided)

public:
    enum Face { Kinds, Steps, Done };
    Q_ENUM(Face)

    static constexpr int longest = 4;
    /// The last one: a chat of a bot, somebody who writes to it, or the number of an Eitaa channel.
    enum Step { AtChat = longest, AtPerson, AtNumber };
    Q_ENUM(Step)

    explicit ChatAdding(std::shared_ptr<platform::PlatformController> messengers);

    /// "telegram", "bale", "rubika", "soroush" or "eitaa".
    Q_INVOKABLE void open(const QString& messenger);

    Face face() const { return m_face; }
    int step() const { return m_step; }
    bool isBusy() const { return !busy().isEmpty(); }
    const QString& identifier() const { return m_identifier; }
    void setIdentifier(const QString& identifier);
    platform::PreviewChat found() const { return m_found.value_or(platform::PreviewChat()); }
    bool hasFound() const { return m_found.has_value(); }
    bool canAddFound() const;
    QStringList foundLimits() const;
    QString success() const;

    const QString& messenger() const { return m_bot.messenger; }
    const ChatBot& bot() const { return m_bot; }
    const QString& kind() const { return m_kind; }
    const QList<ChatStep>& steps() const { return m_steps; }
    int lastStep() const;
    AddingWords words() const { return addingWords(m_bot.messenger, m_kind); }
    QList<ChatTrouble> troubles() const { return chatTroubles(m_bot.messenger, m_kind); }
    scenes::SceneMoves startedChat() const { return connecting::startedChat(m_bot, m_kind); }
    scenes::SceneMoves numberPlace() const { return channelNumberPlace(); }
    int brand() const { return scenes::sceneBrand(m_bot.messenger); }

    Q_INVOKABLE void choose(const QString& kind);
    /// The bot is in the chat already.
    Q_INVOKABLE void skip();
    Q_INVOKABLE void goOn();
    Q_INVOKABLE void goBack();
    /// For another chat.
    Q_INVOKABLE void restart();

    /// Looks up what was entered, and adds it unless something speaks against it.
    Q_INVOKABLE void lookUp() { findChat(); }
    Q_INVOKABLE void addFound() { addFoundChat(); }
    /// Adds the Eitaa channel whose number was entered.
    Q_INVOKABLE void addChannel() { addByNumber(); }
    /// Whether a chat has arrived that was sent /start.
    Q_INVOKABLE void check() { checkForChats(); }

    QCoro::Task<> findChat();
    QCoro::Task<> addFoundChat();
    QCoro::Task<> addByNumber();
    QCoro::Task<> checkForChats();

Q_SIGNALS:
    void guided();

private:
    void onDispose() override;
    /// Takes over what is known of the bot.
    void follow();
    void guide();
    /// Unless the service is still asked.
    void show(int step);
    void clearAnswers();
    /// That the chat is a channel where bots can't be added to any yet; else empty.
    QString whyNotYet(const platform::PreviewChat& chat) const;

    QCoro::Task<> add(QString value, std::optional<platform::PreviewChat> found = std::nullopt);
    void finish(const QList<platform::Chat>& added);
    QSet<qint64> chatIds() const;

    std::shared_ptr<platform::PlatformController> m_messengers;
    ChatBot m_bot;
    /// "channel", "group", "private", or "direct" for one that the bot is in already.
    QString m_kind;
    QList<AddableKind> m_kinds;
    QList<ChatStep> m_steps = QList<ChatStep>(longest);
    int m_length = 0;

    Face m_face = Kinds;
    int m_step = 0;
    QString m_identifier;
    QString m_error;
    QString m_info;
    QList<platform::BotLog> m_registerErrors;
    std::optional<platform::PreviewChat> m_found;
    QList<platform::Chat> m_added;
    bool m_haveRegistered = false;

    QElapsedTimer m_opened;
    /// Those that were there before; nothing while the messenger has not told.
    std::optional<QSet<qint64>> m_known;
};

/// The number in what was entered, in Latin digits; empty when it is none.
QString channelNumber(const QString& text);

inline const Provider<ChatAdding> chatAddingProvider { "chatAddingProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<ChatAdding>(container.read(platform::platformControllerProvider));
    } };

}

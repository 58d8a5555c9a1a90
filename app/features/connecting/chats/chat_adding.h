#pragma once

#include "features/connecting/chats/adding_words.h"
#include "features/connecting/chats/chat_steps.h"
#include "features/connecting/chats/chat_troubles.h"
#include "features/connecting/steps/addable_kind.h"
#include "features/platform/platform_controller.h"

#include <QElapsedTimer>
#include <QSet>

namespace palindorvex::connecting {

/// Adds a chat to a bot, or a channel to the gateway to Eitaa: the user chooses a kind, follows the
/// steps in the messenger, names the chat, and sees that it was added. AddChatScreen is its view,
/// and ClassicAddChat one with written steps.
///
/// The keys in `busy` are "lookUp", "add" and "check". The step can't be left while one of them
/// runs.
class ChatAdding : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by chatAddingProvider")
    Q_PROPERTY(palindorvex::connecting::ChatAdding::Face face READ face NOTIFY changed)
    /// The current step: its place in `steps`, or a value of `Step` for the last one.
    Q_PROPERTY(int step READ step NOTIFY changed)
    Q_PROPERTY(bool isBusy READ isBusy NOTIFY changed)

    // The text of the input field, and the messages below it.
    Q_PROPERTY(QString identifier READ identifier WRITE setIdentifier NOTIFY changed)
    Q_PROPERTY(QString error MEMBER m_error NOTIFY changed)
    Q_PROPERTY(QString info MEMBER m_info NOTIFY changed)
    /// The service's reasons why chats in which /start was sent could not be added.
    Q_PROPERTY(
        QList<palindorvex::platform::BotLog> registerErrors MEMBER m_registerErrors NOTIFY changed)
    /// The chat that was looked up but not added.
    Q_PROPERTY(palindorvex::platform::PreviewChat found READ found NOTIFY changed)
    Q_PROPERTY(bool hasFound READ hasFound NOTIFY changed)
    Q_PROPERTY(bool canAddFound READ canAddFound NOTIFY changed)
    /// The reasons why the bot can't send or receive in the chat that was found.
    Q_PROPERTY(QStringList foundLimits READ foundLimits NOTIFY changed)

    Q_PROPERTY(QList<palindorvex::platform::Chat> added MEMBER m_added NOTIFY changed)
    /// Whether the `added` chats registered themselves by /start, so that there may be several.
    Q_PROPERTY(bool haveRegistered MEMBER m_haveRegistered NOTIFY changed)
    /// The heading that says that the chats were added.
    Q_PROPERTY(QString success READ success NOTIFY changed)

    // The contents of the steps. They change with the kind, and when the bot's name becomes known.
    Q_PROPERTY(QString messenger READ messenger NOTIFY guided)
    Q_PROPERTY(palindorvex::connecting::ChatBot bot READ bot NOTIFY guided)
    /// The kind of chat that the user has chosen.
    Q_PROPERTY(QString kind READ kind NOTIFY guided)
    Q_PROPERTY(int lastStep READ lastStep NOTIFY guided)
    Q_PROPERTY(QList<palindorvex::connecting::AddableKind> kinds MEMBER m_kinds NOTIFY guided)
    /// The steps before the last one. There are always `mostSteps` of them; those that the kind
    /// doesn't need are empty.
    Q_PROPERTY(QList<palindorvex::connecting::ChatStep> steps READ steps NOTIFY guided)
    Q_PROPERTY(palindorvex::connecting::AddingWords words READ words NOTIFY guided)
    Q_PROPERTY(QList<palindorvex::connecting::ChatTrouble> troubles READ troubles NOTIFY guided)
    /// A picture of the chat after somebody has sent /start in it.
    Q_PROPERTY(palindorvex::scenes::SceneMoves startedChat READ startedChat NOTIFY guided)
    Q_PROPERTY(palindorvex::scenes::SceneMoves numberPlace READ numberPlace CONSTANT)
    /// The messenger whose look the drawn phone has: a `scenes::SceneBrand`, as a number for QML.
    Q_PROPERTY(int brand READ brand NOTIFY guided)

public:
    enum Face { Kinds, Steps, Done };
    Q_ENUM(Face)

    static constexpr int mostSteps = 4;
    /// The last step takes a bot's chat, waits for a person to write to the bot, or takes the
    /// number of an Eitaa channel.
    enum Step { AtChat = mostSteps, AtPerson, AtNumber };
    Q_ENUM(Step)

    explicit ChatAdding(std::shared_ptr<platform::PlatformController> messengers);

    /// Begins with a messenger: "telegram", "bale", "rubika", "soroush" or "eitaa".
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
    /// Goes to the last step at once, for a chat that has the bot already.
    Q_INVOKABLE void skip();
    Q_INVOKABLE void goOn();
    Q_INVOKABLE void goBack();
    /// Begins again, for another chat.
    Q_INVOKABLE void restart();

    /// Looks up the chat that the user has named, and adds it unless there is a reason against it.
    Q_INVOKABLE void lookUp() { findChat(); }
    Q_INVOKABLE void addFound() { addFoundChat(); }
    /// Adds the Eitaa channel whose number was entered.
    Q_INVOKABLE void addChannel() { addByNumber(); }
    /// Looks whether chats in which /start was sent have been added.
    Q_INVOKABLE void check() { checkForChats(); }

    QCoro::Task<> findChat();
    QCoro::Task<> addFoundChat();
    QCoro::Task<> addByNumber();
    QCoro::Task<> checkForChats();

Q_SIGNALS:
    void guided();

private:
    void onDispose() override;
    /// Takes the bot's name and chats from the messenger's detail.
    void follow();
    void guide();
    /// Shows this step, unless a request is running.
    void show(int step);
    void clearAnswers();
    /// The reason against a channel of a messenger whose bots can't be in channels yet; empty for
    /// all other chats.
    QString whyNotYet(const platform::PreviewChat& chat) const;

    QCoro::Task<> add(QString value, std::optional<platform::PreviewChat> found = std::nullopt);
    void finish(const QList<platform::Chat>& added);
    QSet<qint64> chatIds() const;

    std::shared_ptr<platform::PlatformController> m_messengers;
    ChatBot m_bot;
    /// "channel", "group", "private", or "direct" for a chat that has the bot already.
    QString m_kind;
    QList<AddableKind> m_kinds;
    QList<ChatStep> m_steps = QList<ChatStep>(mostSteps);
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
    /// The chats that the bot had before this one; empty until the messenger's detail is loaded.
    std::optional<QSet<qint64>> m_known;
};

/// The channel's number in the text, in Latin digits; empty when the text is no number.
QString channelNumber(const QString& text);

inline const Provider<ChatAdding> chatAddingProvider { "chatAddingProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<ChatAdding>(container.read(platform::platformControllerProvider));
    } };

}

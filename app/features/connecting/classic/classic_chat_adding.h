#pragma once

#include "features/connecting/classic/classic_texts.h"
#include "features/platform/platform_controller.h"

namespace palindorvex::connecting {

/// Adds chats to a bot by written steps: one that is found by its address, or those in which
/// somebody has sent /start. ClassicAddChat is its view.
class ClassicChatAdding : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by classicChatAddingProvider")
    Q_PROPERTY(QString messenger MEMBER m_messenger NOTIFY opened)
    Q_PROPERTY(palindorvex::connecting::ClassicTexts texts READ texts NOTIFY opened)
    /// For the chosen type.
    Q_PROPERTY(QList<palindorvex::connecting::ChatFix> fixes READ fixes NOTIFY changed)
    /// What the messenger's search finds the bot by; empty while it is not known.
    Q_PROPERTY(QString searchName READ searchName NOTIFY changed)
    Q_PROPERTY(QString botLink READ botLink NOTIFY changed)
    /// To the account that makes bots.
    Q_PROPERTY(QString creatorLink READ creatorLink NOTIFY changed)
    Q_PROPERTY(Way way READ way WRITE setWay NOTIFY changed)
    /// "channel", "group" or "private": what is added by /start.
    Q_PROPERTY(QString type READ type WRITE setType NOTIFY changed)

    Q_PROPERTY(QString address READ address WRITE setAddress NOTIFY changed)
    /// The chat at the address could not be added at once.
    Q_PROPERTY(bool hasFound READ hasFound NOTIFY changed)
    Q_PROPERTY(palindorvex::platform::PreviewChat found READ found NOTIFY changed)
    Q_PROPERTY(bool canAddFound READ canAddFound NOTIFY changed)
    /// What the bot can't do there, and why.
    Q_PROPERTY(QStringList obstacles READ obstacles NOTIFY changed)

    Q_PROPERTY(bool isBusy READ isBusy NOTIFY changed)
    Q_PROPERTY(QString error READ error NOTIFY changed)
    /// That /start has brought nothing yet.
    Q_PROPERTY(QString hint READ hint NOTIFY changed)
    Q_PROPERTY(
        QList<palindorvex::platform::BotLog> registerErrors READ registerErrors NOTIFY changed)
    /// What was added; empty until then.
    Q_PROPERTY(QString success READ success NOTIFY changed)
    /// What can't be done with it all the same.
    Q_PROPERTY(QString limitation READ limitation NOTIFY changed)

public:
    enum Way { ByAddress, ByStart };
    Q_ENUM(Way)

    explicit ClassicChatAdding(std::shared_ptr<platform::PlatformController> messengers);

    /// Any other type than those stands for all.
    Q_INVOKABLE void open(const QString& messenger, const QString& type);

    const ClassicTexts& texts() const { return m_texts; }
    QList<ChatFix> fixes() const { return chatFixes(m_messenger, m_type); }
    QString searchName() const;
    QString botLink() const;
    QString creatorLink() const;
    Way way() const { return m_way; }
    void setWay(Way way);
    const QString& type() const { return m_type; }
    void setType(const QString& type);

    const QString& address() const { return m_address; }
    void setAddress(const QString& address);
    bool hasFound() const { return m_found.has_value(); }
    platform::PreviewChat found() const { return m_found.value_or(platform::PreviewChat()); }
    bool canAddFound() const;
    QStringList obstacles() const;
    bool isBusy() const { return !busy().isEmpty(); }

    const QString& error() const { return m_error; }
    const QString& hint() const { return m_hint; }
    const QList<platform::BotLog>& registerErrors() const { return m_registerErrors; }
    const QString& success() const { return m_success; }
    const QString& limitation() const { return m_limitation; }

    // Busy "lookup", "add" and "start"; one at a time.

    /// Adds the chat at the address when the bot can do something there.
    Q_INVOKABLE void lookUp() { find(); }
    Q_INVOKABLE void addFound() { add(); }
    /// Asks for the chats in which /start was sent.
    Q_INVOKABLE void check() { checkChats(); }
    /// For another chat.
    Q_INVOKABLE void restart() { clearFeedback(); }

    QCoro::Task<> find();
    QCoro::Task<> add();
    QCoro::Task<> checkChats();

Q_SIGNALS:
    void opened();

private:
    void onDispose() override;
    /// The bot's, without "@".
    QString username() const;
    bool isTooEarlyFor(const platform::PreviewChat& chat) const;
    void clearFeedback();
    QCoro::Task<> preview();
    int countNew(const platform::Platform& before) const;

    std::shared_ptr<platform::PlatformController> m_messengers;
    const QDateTime m_openedAt = QDateTime::currentDateTimeUtc();
    QString m_messenger;
    ClassicTexts m_texts;
    Way m_way = ByAddress;
    QString m_type;
    QString m_address;
    std::optional<platform::PreviewChat> m_found;

    QString m_error;
    QString m_hint;
    QList<platform::BotLog> m_registerErrors;
    QString m_success;
    QString m_limitation;
};

inline const Provider<ClassicChatAdding> classicChatAddingProvider { "classicChatAddingProvider",
    Lifetime::Own, [](Container& container) {
        return std::make_shared<ClassicChatAdding>(
            container.read(platform::platformControllerProvider));
    } };

}

#pragma once

#include "core/state/auth_state.h"
#include "core/state/operations.h"
#include "core/state/row_model.h"
#include "features/platform/platform_controller.h"
#include "features/platform_kit/chats/account_chat.h"

#include <QTimer>

namespace palindorvex::platform_kit {

/// Finds and adds chats of one of the user's accounts: "whatsapp", "rubika_plus", "splus" or
/// "eitaa_account".
///
/// What is typed narrows the list at once, and after a pause the service searches for it. That is
/// asked one thing at a time; when its answer is there, it is asked for what was wanted last.
class AccountChatPicker : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by accountChatPickerProvider")
    Q_PROPERTY(QString search READ search WRITE setSearch NOTIFY changed)
    /// Rows are chats: `required property accountChat row`.
    Q_PROPERTY(QAbstractItemModel* chats READ chats CONSTANT)
    Q_PROPERTY(Face face READ face NOTIFY changed)
    /// Some of the list is there while more, or something newer, is being loaded.
    Q_PROPERTY(bool isRefreshing READ isRefreshing NOTIFY changed)
    Q_PROPERTY(QString countLabel READ countLabel NOTIFY changed)
    Q_PROPERTY(QList<palindorvex::platform_kit::ChatMark> counts READ counts NOTIFY changed)
    /// Why the list could not be loaded.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    /// Why the last chat was not added.
    Q_PROPERTY(QString refusal READ refusal NOTIFY changed)
    Q_PROPERTY(bool isAdding READ isAdding NOTIFY changed)
    Q_PROPERTY(bool hasMore READ hasMore NOTIFY changed)
    /// The pointer is on its way to a chat: whatever the service answers, all keep their places
    /// until it has come to rest or left. A press adds the one below it without another question.
    Q_PROPERTY(bool isHeld MEMBER m_isHeld WRITE setHeld)

public:
    /// What stands in the place of the list.
    enum Face { List, Waiting, Adding, Failed, NoMatch, Nothing };
    Q_ENUM(Face)

    AccountChatPicker(
        std::shared_ptr<platform::PlatformController> messengers, std::shared_ptr<AuthState> auth);

    /// Which chats are shown: those of a type, "channel", "group" or "private".
    Q_INVOKABLE void open(const QString& messenger, const QString& type);

    const QString& search() const { return m_search; }
    void setSearch(const QString& search);
    Q_INVOKABLE void clearSearch();
    /// All chats, as the messenger has them now.
    Q_INVOKABLE void refresh();
    Q_INVOKABLE void loadMore();

    QAbstractItemModel* chats() { return &m_rows; }
    const QList<AccountChat>& rows() const { return m_rows.rows(); }
    Face face() const;
    bool isRefreshing() const { return loading().isRunning && !list().chats.isEmpty(); }
    QString countLabel() const;
    QList<ChatMark> counts() const { return accountChatCounts(list().chats, m_messenger); }
    QString error() const;
    const QString& refusal() const { return m_refusal; }
    bool isAdding() const;
    bool hasMore() const { return list().hasMore; }
    void setHeld(bool isHeld);

    QCoro::Task<OutcomeWith<platform::Chat>> add(QString value);
    Q_INVOKABLE void pick(const QString& value) { add(value); }

Q_SIGNALS:
    void added(const palindorvex::platform::Chat& chat);

private:
    struct Query {
        QString search;
        bool isFresh = false;
    };

    const platform::AccountChats& list() const;
    LoadState loading() const { return m_messengers->accountChatsLoading(m_messenger, m_type); }
    void ask(const Query& query);
    /// Unless it still answers.
    void askNext();
    QCoro::Task<Outcome> request(Query query);
    void update(bool isHeld = false);
    QList<AccountChat> inPlace(const QList<AccountChat>& chats) const;

    std::shared_ptr<platform::PlatformController> m_messengers;
    std::shared_ptr<AuthState> m_auth;
    QString m_messenger;
    QString m_type;
    /// The lists that were opened here, by messenger and type.
    QSet<std::pair<QString, QString>> m_opened;
    QString m_search;
    QTimer m_typing;
    /// What the service shall be asked next.
    std::optional<Query> m_next;
    QString m_refusal;
    bool m_isHeld = false;
    RowModel<AccountChat> m_rows { &AccountChat::value };
};

inline const Provider<AccountChatPicker> accountChatPickerProvider { "accountChatPickerProvider",
    Lifetime::Own, [](Container& container) {
        return std::make_shared<AccountChatPicker>(
            container.read(platform::platformControllerProvider),
            container.read(authStateProvider));
    } };

}

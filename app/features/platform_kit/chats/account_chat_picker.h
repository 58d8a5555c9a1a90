#pragma once

#include "core/state/operations.h"
#include "core/state/row_model.h"
#include "features/platform/platform_controller.h"
#include "features/platform_kit/chats/account_chat.h"

#include <QTimer>

namespace palindorvex::platform_kit {

/// Finds and adds chats of one of the user's accounts: "whatsapp", "rubika_plus", "splus" or
/// "eitaa_account".
///
/// What is typed narrows the list at once, and after a pause the service searches for it.
class AccountChatPicker : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by accountChatPickerProvider")
    Q_PROPERTY(QString search READ search WRITE setSearch NOTIFY changed)
    /// The rows are chats: `required property accountChat row`.
    Q_PROPERTY(QAbstractItemModel* chats READ chats CONSTANT)
    Q_PROPERTY(palindorvex::platform_kit::AccountChatPicker::Face face READ face NOTIFY changed)
    /// Whether the list, or more of it, is being loaded while some of it is already shown.
    Q_PROPERTY(bool isRefreshing READ isRefreshing NOTIFY changed)
    Q_PROPERTY(QString countLabel READ countLabel NOTIFY changed)
    Q_PROPERTY(QList<palindorvex::platform_kit::ChatMark> counts READ counts NOTIFY changed)
    /// Why the list could not be loaded.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    /// Why the last chat was not added.
    Q_PROPERTY(QString refusal READ refusal NOTIFY changed)
    Q_PROPERTY(bool isAdding READ isAdding NOTIFY changed)
    Q_PROPERTY(bool hasMore READ hasMore NOTIFY changed)

public:
    /// What is shown: the list, or what stands in its place.
    enum Face { List, Waiting, Adding, Failed, NoMatch, Nothing };
    Q_ENUM(Face)

    explicit AccountChatPicker(std::shared_ptr<platform::PlatformController> messengers);

    /// Shows the chats of one type, "channel", "group" or "private". The known ones are shown while
    /// the list is loaded anew.
    Q_INVOKABLE void open(const QString& messenger, const QString& type);

    const QString& search() const { return m_search; }
    void setSearch(const QString& search);
    Q_INVOKABLE void clearSearch();
    /// Clears the search, and has the service read all chats from the messenger anew.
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

    QCoro::Task<OutcomeWith<platform::Chat>> add(QString value);
    Q_INVOKABLE void pick(const QString& value) { add(value); }

Q_SIGNALS:
    void added(const palindorvex::platform::Chat& chat);

private:
    const platform::AccountChats& list() const;
    LoadState loading() const { return m_messengers->accountChatsLoading(m_messenger, m_type); }
    /// Loads the chats that are searched for. The service may answer with a list that it has read
    /// before; with `isFresh`, it asks the messenger.
    void load(bool isFresh = false);
    /// Loads the list anew where the user loses nothing by it. An Eitaa account's chats come page
    /// by page, and a new load begins at the first page: once loaded, they stay until the user
    /// refreshes.
    void renew();
    void update();

    std::shared_ptr<platform::PlatformController> m_messengers;
    QString m_messenger;
    QString m_type;
    QString m_search;
    QTimer m_typing;
    QString m_refusal;
    RowModel<AccountChat> m_rows { &AccountChat::value };
};

inline const Provider<AccountChatPicker> accountChatPickerProvider { "accountChatPickerProvider",
    Lifetime::Own, [](Container& container) {
        return std::make_shared<AccountChatPicker>(
            container.read(platform::platformControllerProvider));
    } };

}

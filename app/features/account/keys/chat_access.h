#pragma once

#include "core/state/row_model.h"
#include "features/account/keys/api_key.h"

#include <QtQml/qqmlregistration.h>

#include <set>

namespace palindorvex::account {

struct ApiChatRow {
    Q_GADGET
    QML_VALUE_TYPE(apiChatRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString title MEMBER title)
    /// The messenger's name, which stands above its first chat; empty for its other chats.
    Q_PROPERTY(QString heading MEMBER heading)
    Q_PROPERTY(bool isAllowed MEMBER isAllowed)
public:
    qint64 id = 0;
    QString title;
    QString heading;
    bool isAllowed = false;
    bool operator==(const ApiChatRow&) const = default;
};

/// The chats to which a new key may send.
class ChatAccess : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to an ApiKeyForm")
    /// Whether the key may send to all chats, even to those that the user adds later.
    Q_PROPERTY(bool isForAll READ isForAll NOTIFY changed)
    Q_PROPERTY(bool hasChats READ hasChats NOTIFY changed)
    Q_PROPERTY(QString search READ search WRITE setSearch NOTIFY changed)
    Q_PROPERTY(bool hasMatches READ hasMatches NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)

public:
    bool isForAll() const { return m_isForAll; }
    bool hasChats() const { return !m_chats.isEmpty(); }
    const QString& search() const { return m_search; }
    void setSearch(const QString& search);
    bool hasMatches() const { return !m_rows.rows().isEmpty(); }
    QAbstractItemModel* rows() { return &m_rows; }

    void begin(const QList<ApiChat>& chats);
    Q_INVOKABLE void allowAll(bool isForAll);
    /// Allows or forbids one chat. If all chats were allowed, the others stay so.
    Q_INVOKABLE void allow(qint64 chat, bool isAllowed);
    /// The allowed chats, in the order of the list.
    QList<qint64> allowed() const;

Q_SIGNALS:
    void changed();

private:
    void update();
    bool matches(const ApiChat& chat) const;

    QList<ApiChat> m_chats;
    bool m_isForAll = true;
    std::set<qint64> m_allowed;
    QString m_search;
    RowModel<ApiChatRow> m_rows { &ApiChatRow::id };
};

}

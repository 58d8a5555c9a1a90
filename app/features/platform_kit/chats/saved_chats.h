#pragma once

#include "core/state/row_model.h"
#include "features/platform_data/platform.h"
#include "features/platform_kit/chats/managed_chat.h"

namespace palindorvex::platform_kit {

/// Why nothing can be received from Eitaa's channels.
QString eitaaOnlySends();

/// A filter that shows the chats of one type, such as "گروه ها (۱۲)".
struct ChatFilter {
    Q_GADGET
    QML_VALUE_TYPE(chatFilter)
    Q_PROPERTY(QString type MEMBER type)
    Q_PROPERTY(QString label MEMBER label)
public:
    /// The type of the chats that are shown: "all", "channel", "group" or "private".
    QString type;
    QString label;
    bool operator==(const ChatFilter&) const = default;
};

/// The chats that the user has saved for a messenger, searched and filtered. SavedChatsPanel shows
/// them. The places to publish on Instagram are not among them.
class SavedChats : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// The messenger whose chats are listed.
    Q_PROPERTY(palindorvex::platform::Platform detail READ detail WRITE setDetail NOTIFY changed)
    Q_PROPERTY(QString search READ search WRITE setSearch NOTIFY changed)
    Q_PROPERTY(QString type READ type WRITE setType NOTIFY changed)
    /// The rows are chats: `required property managedChat row`.
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    /// How many chats are saved in all; empty when there is none.
    Q_PROPERTY(QString count READ count NOTIFY changed)
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)
    /// Whether there are chats, but none that fits the search and the filter.
    Q_PROPERTY(bool hasNoMatch READ hasNoMatch NOTIFY changed)
    /// Whether there are enough chats to search, or a search or filter is on already.
    Q_PROPERTY(bool isSearchable READ isSearchable NOTIFY changed)
    /// The rows are filters: `required property chatFilter row`. There are none for a messenger
    /// that has only one type of chats.
    Q_PROPERTY(QAbstractItemModel* filters READ filterRows CONSTANT)
    /// Whether any chat takes messages, to which a signature can be added.
    Q_PROPERTY(bool canSign READ canSign NOTIFY changed)

public:
    using QObject::QObject;

    const platform::Platform& detail() const { return m_detail; }
    void setDetail(const platform::Platform& detail);
    const QString& search() const { return m_search; }
    void setSearch(const QString& search);
    const QString& type() const { return m_type; }
    void setType(const QString& type);

    QAbstractItemModel* rows() { return &m_rows; }
    const QList<ManagedChat>& shown() const { return m_rows.rows(); }
    QString count() const;
    bool isEmpty() const { return m_chats.isEmpty(); }
    bool hasNoMatch() const { return !isEmpty() && shown().isEmpty(); }
    bool isSearchable() const;
    QAbstractItemModel* filterRows() { return &m_filters; }
    bool canSign() const;

Q_SIGNALS:
    void changed();

private:
    void update();
    QList<ChatFilter> filters() const;
    bool fits(const platform::Chat& chat) const;

    platform::Platform m_detail;
    QString m_search;
    QString m_type = "all";
    QList<platform::Chat> m_chats;
    RowModel<ManagedChat> m_rows { &ManagedChat::id };
    RowModel<ChatFilter> m_filters { &ChatFilter::type };
};

}

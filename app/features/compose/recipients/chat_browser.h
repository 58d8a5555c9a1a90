#pragma once

#include "core/state/row_model.h"
#include "core/state/watch.h"
#include "features/compose/recipients/chat_rows.h"
#include "features/message/sending/chat_selection.h"

#include <QTimer>

namespace palindorvex::compose {

/// A chip that narrows the chats down to one type, or to the selected ones.
struct ChatFilter {
    Q_GADGET
    QML_VALUE_TYPE(chatFilter)
    Q_PROPERTY(QString key MEMBER key)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(bool isPicked MEMBER isPicked)
public:
    /// What the filter leaves in the list: a type of chats, "all" or "selected".
    QString key;
    QString label;
    QString icon;
    bool isPicked = false;
    bool operator==(const ChatFilter&) const = default;
};

/// The chats of one messenger, filtered by type and search. The list shows the first twenty, and
/// more on demand; only the rows in sight are built.
class ChatBrowser : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::message::ChatSelection* selection READ selection WRITE setSelection
            NOTIFY changed)
    Q_PROPERTY(QString messenger MEMBER m_messenger WRITE setMessenger NOTIFY changed)
    /// `search` is looked for on all messengers, and `ownSearch` on this one alone.
    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY changed)
    Q_PROPERTY(QString ownSearch MEMBER m_ownSearch WRITE setOwnSearch NOTIFY changed)
    Q_PROPERTY(bool hasOwnSearch READ hasOwnSearch NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* filters READ filters CONSTANT)
    /// Whether there are filters, or will be once a chat is chosen.
    Q_PROPERTY(bool hasFilters READ hasFilters NOTIFY changed)

    /// Whether this messenger's own chips or search are in use, and may hide chats.
    Q_PROPERTY(bool isFiltered READ isFiltered NOTIFY changed)

    /// How many chats match, in words; empty when that needs no words.
    Q_PROPERTY(QString summary READ summary NOTIFY changed)
    /// Whether some matching chat takes messages.
    Q_PROPERTY(bool isSelectable MEMBER m_isSelectable NOTIFY changed)
    /// Whether all matching chats that take messages are chosen.
    Q_PROPERTY(bool isAllSelected MEMBER m_isAllSelected NOTIFY changed)
    /// Why the list is empty; no text while it shows chats.
    Q_PROPERTY(QString emptyText READ emptyText NOTIFY changed)
    Q_PROPERTY(int hiddenCount READ hiddenCount NOTIFY changed)

    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    Q_PROPERTY(qreal rowsHeight MEMBER m_rowsHeight NOTIFY changed)

public:
    explicit ChatBrowser(QObject* parent = nullptr);

    message::ChatSelection* selection() const { return m_selection; }
    void setSelection(message::ChatSelection* selection)
    {
        watch(m_selection, selection, this, &ChatBrowser::follow);
    }
    void setMessenger(const QString& messenger);
    void setSearch(const QString& search);
    void setOwnSearch(const QString& search);
    bool hasOwnSearch() const { return hasMany() && m_search.isEmpty(); }
    QAbstractItemModel* filters() { return &m_filters; }
    bool hasFilters() const { return hasMany() || m_filters.rowCount(); }
    bool isFiltered() const
    {
        return !m_type.isEmpty() || m_onlySelected
            || (m_search.isEmpty() && !m_ownSearch.isEmpty());
    }
    QString summary() const;
    QString emptyText() const;
    int hiddenCount() const { return int(m_matching.size()) - shownCount(); }
    QAbstractItemModel* rows() { return &m_rows; }

    Q_INVOKABLE void pickFilter(const QString& key);
    Q_INVOKABLE void showMore();
    /// Tells which part of the list is in sight, measured from its top.
    Q_INVOKABLE void showPart(qreal from, qreal to);
    Q_INVOKABLE void toggle(const palindorvex::compose::ChatRow& row);
    /// Chooses all matching chats, or none of them when all are chosen already.
    Q_INVOKABLE void toggleMatching();
    /// Chooses all matching chats. When they are chosen already, gives up all chats of the
    /// messenger: none may stay chosen that the chips or the search hide.
    Q_INVOKABLE void toggleMessenger();

Q_SIGNALS:
    void changed();

private:
    using Chat = message::SendMessageChat;

    void follow();
    /// Shows the first matching chats, after a filter or the search has changed.
    void narrow();
    void update();
    void updateFilters();
    /// Builds a few of the missing rows in and near sight; the others follow by themselves.
    void updateRows();
    QList<ChatRow> rowsInReach() const;
    /// What is looked for. The search on all messengers hides the field of the own one, which then
    /// doesn't count.
    const QString& activeSearch() const { return m_search.isEmpty() ? m_ownSearch : m_search; }
    bool isMatching(const Chat& chat) const;
    bool isNarrowed() const { return isFiltered() || !m_search.isEmpty(); }
    bool hasMany() const;
    int shownCount() const;
    bool isSelected(const Chat& chat) const { return m_selection->contains(m_messenger, chat.id); }

    QPointer<message::ChatSelection> m_selection;
    QString m_messenger;
    QList<Chat> m_chats;
    QString m_search;
    QString m_ownSearch;
    QString m_type;
    bool m_onlySelected = false;
    int m_limit = 0;

    /// The places of the matching chats in `m_chats`.
    QList<qsizetype> m_matching;
    bool m_isSelectable = false;
    bool m_isAllSelected = false;
    RowModel<ChatFilter> m_filters { &ChatFilter::key };

    /// Where each listed row begins, measured from the top of the list.
    QList<qreal> m_tops;
    qreal m_rowsHeight = 0;
    qreal m_from = 0;
    qreal m_to = 0;
    ChatRows m_rows;
    QTimer m_nextRows;
};

}

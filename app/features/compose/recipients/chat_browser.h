#pragma once

#include "core/state/row_model.h"
#include "core/state/watch.h"
#include "features/compose/recipients/chat_rows.h"
#include "features/message/sending/chat_selection.h"

#include <QTimer>

namespace palindorvex::compose {

/// One way to narrow the chats down.
struct ChatFilter {
    Q_GADGET
    QML_VALUE_TYPE(chatFilter)
    Q_PROPERTY(QString key MEMBER key)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(bool isPicked MEMBER isPicked)
public:
    /// A type of chats, "all" or "selected".
    QString key;
    QString label;
    QString icon;
    bool isPicked = false;
    bool operator==(const ChatFilter&) const = default;
};

/// The chats of one messenger: narrowed down by type and search, some of them at a time, and of
/// these only the rows in sight.
class ChatBrowser : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::message::ChatSelection* selection READ selection WRITE setSelection
            NOTIFY changed)
    Q_PROPERTY(QString messenger MEMBER m_messenger WRITE setMessenger NOTIFY changed)
    /// What all messengers are searched for, and what this one is besides.
    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY changed)
    Q_PROPERTY(QString ownSearch MEMBER m_ownSearch WRITE setOwnSearch NOTIFY changed)
    Q_PROPERTY(bool hasOwnSearch READ hasOwnSearch NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* filters READ filters CONSTANT)
    /// Some filter is there, or comes once a chat is chosen.
    Q_PROPERTY(bool hasFilters READ hasFilters NOTIFY changed)

    /// How many chats there are, in words; empty when that says nothing.
    Q_PROPERTY(QString summary READ summary NOTIFY changed)
    /// Some matching chat takes messages.
    Q_PROPERTY(bool isSelectable MEMBER m_isSelectable NOTIFY changed)
    /// All matching chats that take messages are chosen.
    Q_PROPERTY(bool isAllSelected MEMBER m_isAllSelected NOTIFY changed)
    /// Why there is nothing to show.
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
    QString summary() const;
    QString emptyText() const;
    int hiddenCount() const { return int(m_matching.size()) - shownCount(); }
    QAbstractItemModel* rows() { return &m_rows; }

    Q_INVOKABLE void pickFilter(const QString& key);
    Q_INVOKABLE void showMore();
    /// Which part of the rows' height is in sight.
    Q_INVOKABLE void showPart(qreal from, qreal to);
    Q_INVOKABLE void toggle(const palindorvex::compose::ChatRow& row);
    /// Chooses all matching chats, or none of them when they are.
    Q_INVOKABLE void toggleMatching();

Q_SIGNALS:
    void changed();

private:
    using Chat = message::SendMessageChat;

    void follow();
    /// Other chats match from now on.
    void narrow();
    void update();
    void updateFilters();
    /// Builds some of the rows in reach that are missing; the others follow by themselves.
    void updateRows();
    QList<ChatRow> rowsInReach() const;
    bool isMatching(const Chat& chat) const;
    bool isNarrowed() const;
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

    /// Their places among the chats.
    QList<qsizetype> m_matching;
    bool m_isSelectable = false;
    bool m_isAllSelected = false;
    RowModel<ChatFilter> m_filters { &ChatFilter::key };

    /// Where each shown row begins.
    QList<qreal> m_tops;
    qreal m_rowsHeight = 0;
    qreal m_from = 0;
    qreal m_to = 0;
    ChatRows m_rows;
    QTimer m_nextRows;
};

}

#pragma once

#include "features/support/ticket.h"
#include "features/support/ticket_words.h"

// The tickets, filters and questions as TicketsScreen shows them.
namespace palindorvex::support {

/// A ticket as its card shows it.
struct TicketRow {
    Q_GADGET
    QML_VALUE_TYPE(ticketRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(palindorvex::support::TicketStatus status MEMBER status)
    Q_PROPERTY(QString topic MEMBER topic)
    Q_PROPERTY(QString unread MEMBER unread)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString lastMessage MEMBER lastMessage)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    qint64 id = 0;
    TicketStatus status;
    QString topic;
    /// The number of unread answers; empty when there are none.
    QString unread;
    /// The ticket's number and subject.
    QString title;
    QString lastMessage;
    QString time;
    QString spoken;
    bool operator==(const TicketRow&) const = default;
};
TicketRow ticketRow(const TicketItem& ticket);

/// A filter that leaves only the tickets with one status in the list.
struct TicketFilter {
    Q_GADGET
    QML_VALUE_TYPE(ticketFilter)
    Q_PROPERTY(QString status MEMBER status)
    Q_PROPERTY(QString label MEMBER label)
public:
    /// The status of the tickets that stay in the list; empty for all tickets.
    QString status;
    QString label;

    bool accepts(const TicketItem& ticket) const
    {
        return status.isEmpty() || ticket.status == status;
    }
    bool operator==(const TicketFilter&) const = default;
};
/// All filters. Each tells the number of its tickets in its label.
QList<TicketFilter> ticketFilters(const QList<TicketItem>& tickets);

/// A frequently asked question as FaqItem.qml shows it.
struct FaqRow {
    Q_GADGET
    QML_VALUE_TYPE(faqRow)
    Q_PROPERTY(QString question MEMBER question)
    Q_PROPERTY(QString answer MEMBER answer)
public:
    qint64 id = 0;
    QString question;
    /// The answer as HTML without pictures or anything else that would have to be loaded.
    QString answer;
    bool operator==(const FaqRow&) const = default;
};
FaqRow faqRow(const FaqItem& item);

}

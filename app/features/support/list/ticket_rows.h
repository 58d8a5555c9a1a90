#pragma once

#include "features/support/ticket.h"
#include "features/support/ticket_words.h"

// What the page of all tickets shows.
namespace palindorvex::support {

/// One ticket in its card.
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
    /// How many answers are new; empty without any.
    QString unread;
    /// Its number and its subject.
    QString title;
    QString lastMessage;
    QString time;
    QString spoken;
    bool operator==(const TicketRow&) const = default;
};
TicketRow ticketRow(const TicketItem& ticket);

/// A choice of tickets by how it stands with them.
struct TicketFilter {
    Q_GADGET
    QML_VALUE_TYPE(ticketFilter)
    Q_PROPERTY(QString status MEMBER status)
    Q_PROPERTY(QString label MEMBER label)
public:
    /// Empty for all tickets.
    QString status;
    QString label;

    bool accepts(const TicketItem& ticket) const
    {
        return status.isEmpty() || ticket.status == status;
    }
    bool operator==(const TicketFilter&) const = default;
};
/// Each with the number of its tickets.
QList<TicketFilter> ticketFilters(const QList<TicketItem>& tickets);

/// A question that many ask.
struct FaqRow {
    Q_GADGET
    QML_VALUE_TYPE(faqRow)
    Q_PROPERTY(QString question MEMBER question)
    Q_PROPERTY(QString answer MEMBER answer)
public:
    qint64 id = 0;
    QString question;
    /// HTML that loads nothing.
    QString answer;
    bool operator==(const FaqRow&) const = default;
};
FaqRow faqRow(const FaqItem& item);

}

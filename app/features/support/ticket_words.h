#pragma once

#include <QColor>
#include <QObject>
#include <QtQml/qqmlregistration.h>

// The words for the statuses, topics and times of tickets.
namespace palindorvex::support {

/// The status of a ticket as users see it.
struct TicketStatus {
    Q_GADGET
    QML_VALUE_TYPE(ticketStatus)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QColor color MEMBER color)
    Q_PROPERTY(bool isQuiet READ isQuiet)
public:
    /// The status in a word or two; empty while it isn't known.
    QString label;
    QColor color;

    /// Whether nothing is left to do for the ticket. Its status then has the grey of the theme.
    bool isQuiet() const { return !color.isValid(); }
    bool operator==(const TicketStatus&) const = default;

    static TicketStatus of(const QString& status);
};

/// A topic that users can choose for a ticket.
struct TicketTopic {
    Q_GADGET
    QML_VALUE_TYPE(ticketTopic)
    Q_PROPERTY(QString category MEMBER category)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString icon MEMBER icon)
public:
    QString category;
    QString label;
    QString icon;
    bool operator==(const TicketTopic&) const = default;

    static QList<TicketTopic> all();
    /// The topic with this category. One that this version doesn't know counts as "other".
    static TicketTopic of(const QString& category);
};

/// A date with its time as the service has written them, in the user's digits. The date comes first
/// in both reading directions.
QString dateAndTime(const QString& written);

/// What somebody has added to the text `sent`, which now reads `written`. If they have also changed
/// its beginning, this is the whole of `written`.
QString writtenSince(const QString& sent, const QString& written);

}

#pragma once

#include <QColor>
#include <QObject>
#include <QtQml/qqmlregistration.h>

// How tickets are spoken of.
namespace palindorvex::support {

/// How it stands with a ticket.
struct TicketStatus {
    Q_GADGET
    QML_VALUE_TYPE(ticketStatus)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QColor color MEMBER color)
    Q_PROPERTY(bool isQuiet READ isQuiet)
public:
    /// Empty while that is not known.
    QString label;
    QColor color;

    /// Nothing is due any more: it has the grey of the theme.
    bool isQuiet() const { return !color.isValid(); }
    bool operator==(const TicketStatus&) const = default;

    static TicketStatus of(const QString& status);
};

/// What a ticket can be about.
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
    /// The last one for a category that is not known here.
    static TicketTopic of(const QString& category);
};

/// A date with its time, as the service has written them: the date first, whichever way it is read.
QString dateAndTime(const QString& written);

/// What was written since a text went out: all of it, when that was changed rather than continued.
QString writtenSince(const QString& sent, const QString& written);

}

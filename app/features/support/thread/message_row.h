#pragma once

#include "features/support/ticket.h"

#include <QObject>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::support {

/// A file of a message.
struct AttachmentRow {
    Q_GADGET
    QML_VALUE_TYPE(attachmentRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString size MEMBER size)
    Q_PROPERTY(QString icon MEMBER icon)
public:
    qint64 id = 0;
    QString name;
    QString size;
    QString icon;
    bool operator==(const AttachmentRow&) const = default;
};

/// One message of a conversation, and how it joins the one before.
struct MessageRow {
    Q_GADGET
    QML_VALUE_TYPE(ticketMessage)
    Q_PROPERTY(bool isFromUser MEMBER isFromUser)
    Q_PROPERTY(QString day MEMBER day)
    Q_PROPERTY(QString sender MEMBER sender)
    Q_PROPERTY(int gap MEMBER gap)
    Q_PROPERTY(QString html MEMBER html)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(QVariantList files MEMBER files)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    qint64 id = 0;
    bool isFromUser = false;
    /// Above the first message of a day; empty for the others.
    QString day;
    /// Above the first of several in a row; empty for the others.
    QString sender;
    /// The space above it.
    int gap = 0;
    QString html;
    QString time;
    QVariantList files;
    QString spoken;
    bool operator==(const MessageRow&) const = default;
};
/// From the newest to the first, as a view lists them that begins at its end.
QList<MessageRow> messageRows(const QList<TicketMessageItem>& messages);

}

#pragma once

#include "features/support/ticket.h"

#include <QObject>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::support {

/// A file that was sent with a message, as AttachmentChip shows it.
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

/// A message of a conversation as MessageBubble shows it, with what stands above it.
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
    /// The day, for the first message of each day; empty for the others.
    QString day;
    /// The sender's name, for the first of several messages in a row; empty for the others.
    QString sender;
    /// The space above the message.
    int gap = 0;
    QString html;
    QString time;
    QVariantList files;
    QString spoken;
    bool operator==(const MessageRow&) const = default;
};
/// The rows from the newest message to the first, since the view begins at its lower end.
QList<MessageRow> messageRows(const QList<TicketMessageItem>& messages);

}

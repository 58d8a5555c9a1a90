#pragma once

#include "features/message/records/send_platform.h"

#include <QColor>

namespace palindorvex::compose {

/// A chat as the lists of recipients show it.
struct ChatRow {
    Q_GADGET
    QML_VALUE_TYPE(chatRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString type MEMBER type)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString rule MEMBER rule)
    Q_PROPERTY(QString objection MEMBER objection)
    Q_PROPERTY(QString avatar MEMBER avatar)
    Q_PROPERTY(QString initial MEMBER initial)
    Q_PROPERTY(QColor color MEMBER color)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(bool isSelected MEMBER isSelected)
    Q_PROPERTY(bool canSend MEMBER canSend)
    Q_PROPERTY(qreal y MEMBER y)
    Q_PROPERTY(qreal height MEMBER height)
public:
    qint64 id = 0;
    QString type;
    QString title;
    /// What an Instagram destination takes; empty for other chats.
    QString rule;
    /// Why nothing can be sent to the chat; empty when it takes messages.
    QString objection;
    /// The address of the chat's picture. Without one, the initial stands on the colour.
    QString avatar;
    QString initial;
    QColor color;
    QString icon;
    bool isSelected = false;
    bool canSend = true;
    /// Where the row begins, measured from the top of the list.
    qreal y = 0;
    qreal height = 0;

    QString key() const { return type + ":" + QString::number(id); }
    bool operator==(const ChatRow&) const = default;
};
ChatRow chatRow(const message::SendMessageChat& chat, bool isSelected);

/// The height of the chat's row, with all lines of text that it shows.
qreal rowHeight(const message::SendMessageChat& chat, qreal textScale);

/// The types of chats in the order shown: "publication", "channel", "group" and "private".
const QStringList& chatTypes();
QString chatTypeIcon(const QString& type);

/// Whether the chat's title contains the text, in upper or lower case.
bool matches(const message::SendMessageChat& chat, const QString& text);
QString noMatchText(const QString& searched);

}

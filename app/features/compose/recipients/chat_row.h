#pragma once

#include "features/message/records/send_platform.h"

#include <QColor>

namespace palindorvex::compose {

/// A chat that a message can go to.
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
    /// What an Instagram destination takes.
    QString rule;
    /// Why nothing can be sent there.
    QString objection;
    /// The picture's address; without one, the initial stands on the colour.
    QString avatar;
    QString initial;
    QColor color;
    QString icon;
    bool isSelected = false;
    bool canSend = true;
    /// Its place in the list.
    qreal y = 0;
    qreal height = 0;

    QString key() const { return type + ":" + QString::number(id); }
    bool operator==(const ChatRow&) const = default;
};
ChatRow chatRow(const message::SendMessageChat& chat, bool isSelected);

/// How high the row gets with all that it says.
qreal rowHeight(const message::SendMessageChat& chat, qreal textScale);

/// "publication", "channel", "group" and "private", in the order shown.
const QStringList& chatTypes();
QString chatTypeIcon(const QString& type);

/// Whether the title holds the text, in any case.
bool matches(const message::SendMessageChat& chat, const QString& text);
QString noMatchText(const QString& searched);

}

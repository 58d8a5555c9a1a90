#pragma once

#include "features/account/notification.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::notifications {

/// A notification as the lists show it.
struct NotificationRow {
    Q_GADGET
    QML_VALUE_TYPE(notificationRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(bool isUnread MEMBER isUnread)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString messenger MEMBER messenger)
    Q_PROPERTY(QColor lightAccent MEMBER lightAccent)
    Q_PROPERTY(QColor darkAccent MEMBER darkAccent)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString body MEMBER body)
    Q_PROPERTY(bool isLong MEMBER isLong)
    Q_PROPERTY(QString picture MEMBER picture)
    Q_PROPERTY(QString action MEMBER action)
    Q_PROPERTY(QString actionIcon MEMBER actionIcon)
    Q_PROPERTY(QString day MEMBER day)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    qint64 id = 0;
    bool isUnread = false;
    /// The key of the messenger that the notification is about;
    /// empty when it is about something else.
    QString messenger;
    /// The name of the messenger, or else that of the notification's kind.
    QString label;
    /// The icon of the notification's kind, for a notification without a messenger.
    QString icon;
    QColor lightAccent;
    QColor darkAccent;
    QString time;
    QString title;
    QString body;
    /// Whether the body is so long that it starts folded.
    bool isLong = false;
    /// The address of the picture; empty when there is none.
    QString picture;
    /// The label of the button; empty when there is nothing to open.
    QString action;
    QString actionIcon;
    /// The day as a heading above its first notification; empty for the others.
    QString day;
    /// What a screen reader says of the notification.
    QString spoken;

    bool operator==(const NotificationRow&) const = default;
};

/// The row of the notification at `place` on the page of all notifications, with
/// the day as a heading where it changes.
NotificationRow fullRow(const QList<account::IndexNotification>& notifications, qsizetype place);
/// The row of the notification at `place` in the panel below
/// the bell, with the day beside the time.
NotificationRow previewRow(const QList<account::IndexNotification>& notifications, qsizetype place);

}

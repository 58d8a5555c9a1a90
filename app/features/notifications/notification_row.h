#pragma once

#include "features/account/notification.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::notifications {

/// One notification as a list shows it.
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
    /// The messenger, or empty where the notification is about something else.
    QString messenger;
    /// The messenger's name, or that of the notification's kind.
    QString label;
    /// That of its kind, for a notification without a messenger.
    QString icon;
    QColor lightAccent;
    QColor darkAccent;
    QString time;
    QString title;
    QString body;
    /// The body starts folded.
    bool isLong = false;
    /// A picture's address.
    QString picture;
    /// The button's label; empty without a button.
    QString action;
    QString actionIcon;
    /// The heading above the first notification of a day; empty above the others.
    QString day;
    /// All that matters in one sentence, to be read aloud.
    QString spoken;

    bool operator==(const NotificationRow&) const = default;
};

/// One of the notifications, newest first, as the full list shows it: with a heading where the day
/// changes.
NotificationRow fullRow(const QList<account::IndexNotification>& notifications, qsizetype place);
/// As the bell shows it: with its day beside its time.
NotificationRow previewRow(const QList<account::IndexNotification>& notifications, qsizetype place);

}

#pragma once

#include "features/message/records/message.h"

#include <QQuickItem>

// What opens over a message of a room.
namespace palindorvex::rooms {

struct MessageAction {
    Q_GADGET
    QML_VALUE_TYPE(messageAction)
    Q_PROPERTY(QString key MEMBER key)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(bool isDestructive MEMBER isDestructive)
public:
    QString key;
    QString icon;
    QString label;
    bool isDestructive = false;
    bool operator==(const MessageAction&) const = default;
};
/// What can be done with the message as it stands.
QList<MessageAction> messageActions(const message::Message& message, bool canRetry);

/// Where the message and the menu stand while it is open.
struct MenuPlace {
    Q_GADGET
    QML_VALUE_TYPE(menuPlace)
    Q_PROPERTY(QRectF bubble MEMBER bubble)
    Q_PROPERTY(QRectF menu MEMBER menu)
public:
    /// Cut at its end where the window is too low for all of it.
    QRectF bubble;
    QRectF menu;
    bool operator==(const MenuPlace&) const = default;
};
/// The bubble moves up as far as the menu below it needs.
MenuPlace menuPlace(QSizeF window, QRectF bubble, qreal menuHeight, bool isMirrored);

/// The same for QML.
class MessageMenus : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QList<palindorvex::rooms::MessageAction> actions(
        const palindorvex::message::Message& message, bool canRetry)
    {
        return messageActions(message, canRetry);
    }
    Q_INVOKABLE static palindorvex::rooms::MenuPlace place(
        QSizeF window, QRectF bubble, qreal menuHeight, bool isMirrored)
    {
        return menuPlace(window, bubble, menuHeight, isMirrored);
    }
    /// All that the window shows of the application below its popups.
    Q_INVOKABLE static QQuickItem* pageUnder(QQuickItem* item);

    /// The words without their formats.
    Q_INVOKABLE static void copy(const palindorvex::message::Message& message);
    /// When it goes out: "۱۴۰۳/۰۲/۰۹ — ۱۴:۳۰". Empty when it is not planned.
    Q_INVOKABLE static QString plannedFor(const palindorvex::message::Message& message);
};

}

#pragma once

#include "features/message/records/message.h"

#include <QQuickItem>

// The menu of a message in a room.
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
/// The actions that the message allows in its present state.
QList<MessageAction> messageActions(const message::Message& message, bool canRetry);

/// The places of a message's bubble and of its menu while the menu is open.
struct MenuPlace {
    Q_GADGET
    QML_VALUE_TYPE(menuPlace)
    Q_PROPERTY(QRectF bubble MEMBER bubble)
    Q_PROPERTY(QRectF menu MEMBER menu)
public:
    /// The bubble's end is cut off where the window is too low for all of it.
    QRectF bubble;
    QRectF menu;
    bool operator==(const MenuPlace&) const = default;
};
/// Places the menu below the bubble, which moves up as far as the menu needs.
MenuPlace menuPlace(QSizeF window, QRectF bubble, qreal menuHeight, bool isMirrored);

/// Gives these functions to QML, and others that the menu needs.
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
    /// The whole page that contains the item, without the popups above it.
    Q_INVOKABLE static QQuickItem* pageUnder(QQuickItem* item);

    /// Copies the message's text without its formats.
    Q_INVOKABLE static void copy(const palindorvex::message::Message& message);
    /// The send time of a scheduled message: "۱۴۰۳/۰۲/۰۹ — ۱۴:۳۰". Empty for all others.
    Q_INVOKABLE static QString plannedFor(const palindorvex::message::Message& message);
};

}

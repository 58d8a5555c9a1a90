#pragma once

#include <QColor>
#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::connecting {

/// A kind of chat that can be added, with what the pages say of it.
struct AddableKind {
    Q_GADGET
    QML_VALUE_TYPE(addableKind)
    Q_PROPERTY(QString type MEMBER type)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QColor tint MEMBER tint)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString subtitle MEMBER subtitle)
    Q_PROPERTY(QString listName MEMBER listName)
    Q_PROPERTY(QString question MEMBER question)
    Q_PROPERTY(QString success MEMBER success)
public:
    /// "channel", "group" or "private".
    QString type;
    QString icon;
    QColor tint;
    QString title;
    /// How messages get there, which differs between the messengers.
    QString subtitle;
    /// All chats of this kind.
    QString listName;
    QString question;
    /// That one was added.
    QString success;
    bool operator==(const AddableKind&) const = default;
};

/// Channels, groups and people, without their subtitles.
QList<AddableKind> addableKinds();

}

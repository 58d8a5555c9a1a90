#pragma once

#include <QColor>
#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::connecting {

/// A kind of chat that can be added, with its texts for the pages that add chats.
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
    /// Explains how messages reach such chats, which differs between the messengers.
    QString subtitle;
    /// The name for all chats of this kind, such as "Channels".
    QString listName;
    QString question;
    /// The heading that says that a chat of this kind was added.
    QString success;
    bool operator==(const AddableKind&) const = default;
};

/// The kinds for channels, groups and people. Their subtitles are empty, for the page to fill in.
QList<AddableKind> addableKinds();

}

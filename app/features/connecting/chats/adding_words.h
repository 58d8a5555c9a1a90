#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::connecting {

/// What the page that adds chats says, in the words of the messenger and for the kind of chat.
struct AddingWords {
    Q_GADGET
    QML_VALUE_TYPE(addingWords)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString kindQuestion MEMBER kindQuestion)
    Q_PROPERTY(QString promise MEMBER promise)
    Q_PROPERTY(QString hasBot MEMBER hasBot)
    Q_PROPERTY(QString registerTitle MEMBER registerTitle)
    Q_PROPERTY(bool canLookUp MEMBER canLookUp)
    Q_PROPERTY(QString identifier MEMBER identifier)
    Q_PROPERTY(QString identifierExample MEMBER identifierExample)
    Q_PROPERTY(QString linkPlace MEMBER linkPlace)
    Q_PROPERTY(QString startTitle MEMBER startTitle)
    Q_PROPERTY(QString startWarning MEMBER startWarning)
    Q_PROPERTY(QString personTitle MEMBER personTitle)
    Q_PROPERTY(QString personRule MEMBER personRule)
public:
    QString title;

    QString kindQuestion;
    /// That every step is shown.
    QString promise;
    /// The bot is in the chat already.
    QString hasBot;

    QString registerTitle;
    /// Chats can be found by their name or link.
    bool canLookUp = false;
    QString identifier;
    QString identifierExample;
    /// Where a chat's link is copied.
    QString linkPlace;
    QString startTitle;
    /// Where /start must not go.
    QString startWarning;

    QString personTitle;
    /// Why somebody else has to begin.
    QString personRule;

    bool operator==(const AddingWords&) const = default;
};

/// A kind is "channel", "group", "private", or something else for a chat that the bot is in
/// already.
AddingWords addingWords(const QString& messenger, const QString& kind);

}

#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::connecting {

/// The texts of the page that adds chats, for one messenger and one kind of chat.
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
    /// The sentence that promises a picture for every step.
    QString promise;
    /// The button for users whose chat has the bot already.
    QString hasBot;

    QString registerTitle;
    /// Whether chats can be found by their name or link.
    bool canLookUp = false;
    QString identifier;
    QString identifierExample;
    /// Explains where the messenger shows a chat's link.
    QString linkPlace;
    QString startTitle;
    /// Warns against sending /start to the bot itself, where it would not register the chat.
    QString startWarning;

    QString personTitle;
    /// Explains why the other person has to write first.
    QString personRule;

    bool operator==(const AddingWords&) const = default;
};

/// The texts for a kind of chat: "channel", "group" or "private". Any other kind stands for a chat
/// that has the bot already.
AddingWords addingWords(const QString& messenger, const QString& kind);

}

#pragma once

#include "features/message/records/message.h"

// What messages carry that is no file.
namespace palindorvex::rooms {

struct PlaceRow {
    Q_GADGET
    QML_VALUE_TYPE(placeRow)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString details MEMBER details)
    Q_PROPERTY(QString address MEMBER address)
    Q_PROPERTY(QString webAddress MEMBER webAddress)
public:
    QString title;
    /// "۳۵.۷۰۰۰۰، ۵۱.۴۰۰۰۰"
    QString details;
    /// For the system's map, and for one on the web. Empty for a place that nobody has located.
    QString address;
    QString webAddress;
    bool operator==(const PlaceRow&) const = default;
};
PlaceRow placeRow(const message::Message& message);

struct ContactRow {
    Q_GADGET
    QML_VALUE_TYPE(contactRow)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString initials MEMBER initials)
    Q_PROPERTY(QString details MEMBER details)
    Q_PROPERTY(QString phone MEMBER phone)
public:
    QString name;
    QString initials;
    /// The number to read, or that this is a contact.
    QString details;
    /// As it was written; empty when there is none.
    QString phone;
    bool operator==(const ContactRow&) const = default;
};
ContactRow contactRow(const message::Message& message);

struct PollRow {
    Q_GADGET
    QML_VALUE_TYPE(pollRow)
    Q_PROPERTY(QString question MEMBER question)
    Q_PROPERTY(QStringList options MEMBER options)
    Q_PROPERTY(bool isMultiple MEMBER isMultiple)
public:
    QString question;
    QStringList options;
    bool isMultiple = false;
    bool operator==(const PollRow&) const = default;
};
PollRow pollRow(const message::Message& message);

/// The same for views.
class Specials : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static palindorvex::rooms::PlaceRow place(
        const palindorvex::message::Message& message)
    {
        return placeRow(message);
    }
    Q_INVOKABLE static palindorvex::rooms::ContactRow contact(
        const palindorvex::message::Message& message)
    {
        return contactRow(message);
    }
    Q_INVOKABLE static palindorvex::rooms::PollRow poll(
        const palindorvex::message::Message& message)
    {
        return pollRow(message);
    }
    /// What a kind of message is called, and its sign.
    Q_INVOKABLE static QString kindLabel(const QString& kind);
    Q_INVOKABLE static QString kindIcon(const QString& kind);
};

}

#pragma once

#include "features/message/records/message.h"

// Locations, contacts and polls, as their bubbles show them.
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
    /// The coordinates, such as "۳۵.۷۰۰۰۰، ۵۱.۴۰۰۰۰", or the word "location" when there are none.
    QString details;
    /// The address that opens the system's map, and that of a map on the web. Both are
    /// empty when there are no coordinates.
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
    /// The phone number, or the word "contact" when there is none.
    QString details;
    /// The phone number as it was written; empty when there is none.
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

/// Gives these functions to QML.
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
    /// The name and the icon of a message type, such as "photo".
    Q_INVOKABLE static QString kindLabel(const QString& kind);
    Q_INVOKABLE static QString kindIcon(const QString& kind);
};

}

#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

#include <variant>

namespace palindorvex::support {

/// A file that the user sends with a ticket or a reply.
struct TicketFile {
    Q_GADGET
    QML_VALUE_TYPE(ticketFile)
    Q_PROPERTY(int id MEMBER id)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString icon READ icon)
public:
    /// A number that each attached file has for itself, since the same file can be attached twice.
    int id = 0;
    QString name;
    /// The bytes of a file that was dropped on the page, or the path of one that was chosen.
    std::variant<QByteArray, QString> source;

    QString icon() const;
    bool isReadable() const;
    bool operator==(const TicketFile& other) const { return id == other.id; }
};

}

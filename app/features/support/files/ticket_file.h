#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

#include <variant>

namespace palindorvex::support {

/// A file that goes out with a ticket or a reply.
struct TicketFile {
    Q_GADGET
    QML_VALUE_TYPE(ticketFile)
    Q_PROPERTY(int id MEMBER id)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString icon READ icon)
public:
    /// Tells it from the same file, attached twice.
    int id = 0;
    QString name;
    /// The bytes, or the path on this device.
    std::variant<QByteArray, QString> source;

    QString icon() const;
    bool isReadable() const;
    bool operator==(const TicketFile& other) const { return id == other.id; }
};

}

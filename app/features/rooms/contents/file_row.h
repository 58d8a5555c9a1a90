#pragma once

#include "features/message/records/message.h"

#include <QColor>

namespace palindorvex::rooms {

/// The file of a message in a few words.
struct FileRow {
    Q_GADGET
    QML_VALUE_TYPE(fileRow)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QColor color MEMBER color)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString details MEMBER details)
    Q_PROPERTY(QString address MEMBER address)
    Q_PROPERTY(QString fileName MEMBER fileName)
    Q_PROPERTY(QString size MEMBER size)
public:
    QString icon;
    QColor color;
    QString name;
    /// "۱.۵ مگابایت، PDF"
    QString details;
    /// On the web; empty when it leads anywhere else.
    QString address;
    /// Whole, as its sender has it; empty when nobody has named it.
    QString fileName;
    /// "۱.۵ مگابایت", or nothing when nobody knows.
    QString size;
    bool operator==(const FileRow&) const = default;
};
FileRow fileRow(const message::Message& message);

/// Nothing for an address that leads to a file of this computer or its network: others chose it.
QString webAddress(const QString& address);

/// The same for views.
class Files : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static palindorvex::rooms::FileRow row(const palindorvex::message::Message& message)
    {
        return fileRow(message);
    }
};

}

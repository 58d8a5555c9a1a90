#pragma once

#include "features/message/records/message.h"

#include <QColor>

namespace palindorvex::rooms {

/// The file of a message, as its bubble describes it.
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
    /// The size and the type: "۱.۵ مگابایت، PDF".
    QString details;
    /// The file's web address; empty for addresses of any other kind, which are not opened.
    QString address;
    /// The whole file name, which `name` may shorten; empty when the file has none.
    QString fileName;
    /// The size, such as "۱.۵ مگابایت"; empty when it is not known.
    QString size;
    bool operator==(const FileRow&) const = default;
};
FileRow fileRow(const message::Message& message);

/// Gives `fileRow` to QML.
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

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
public:
    QString icon;
    QColor color;
    QString name;
    /// "۱.۵ مگابایت، PDF"
    QString details;
    bool operator==(const FileRow&) const = default;
};
FileRow fileRow(const message::Message& message);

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

#pragma once

#include <QObject>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

/// The name under which the picture of an account or a chat is kept. The service signs its address
/// anew each time; whatever else it says, such as a size, makes it another picture.
QString platformPictureKey(const QString& address);

/// Where PlatformAvatar gets its pictures from.
class PlatformPictures : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QUrl avatar(const QString& address);
};

}

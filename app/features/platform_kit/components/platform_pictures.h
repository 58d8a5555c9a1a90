#pragma once

#include <QObject>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

/// The name under which the picture at that address is stored on this device. It leaves out the
/// signature and the expiry, which are new in each answer of the service.
QString platformPictureKey(const QString& address);

/// Gives PlatformAvatar its pictures, which are loaded once and then stored.
class PlatformPictures : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QUrl avatar(const QString& address);
};

}

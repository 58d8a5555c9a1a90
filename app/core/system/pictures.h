#pragma once

#include <QObject>
#include <QUrl>
#include <QVariantMap>
#include <QtQml/qqmlregistration.h>

class QQmlEngine;

namespace palindorvex {

/// The name under which a picture is kept. Signed addresses of one picture differ in their query
/// only.
QString mediaCacheKey(const QString& address);

/// Addresses of network pictures for an Image, kept on this device once they have been loaded.
///
///     Image { source: Pictures.stored(row.avatar) }
class Pictures : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Kept under the given key, or under the address without its query.
    Q_INVOKABLE static QUrl stored(const QString& address, const QString& cacheKey = {});
    /// The headers go with the request, such as the accepted kinds of pictures.
    Q_INVOKABLE static QUrl media(const QString& address, const QVariantMap& headers = {});

    /// Lets the engine load these addresses, and photos of any phone; it comes before anything is
    /// shown.
    static void serve(QQmlEngine& engine);
    /// A sign-out: no picture stays on this device.
    static void clear();
};

}

#pragma once

#include <QObject>
#include <QUrl>
#include <QVariantMap>
#include <QtQml/qqmlregistration.h>

class QQmlEngine;

namespace palindorvex {

/// The key under which a picture is stored: its address without the query, since signed addresses
/// of one picture differ in nothing else.
QString mediaCacheKey(const QString& address);

/// Addresses of network pictures for an Image, kept on this device once they have been loaded.
///
///     Image { source: Pictures.stored(row.avatar) }
class Pictures : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// The address of a picture, which is stored under the given key or, without one, under its
    /// mediaCacheKey().
    Q_INVOKABLE static QUrl stored(const QString& address, const QString& cacheKey = {});
    /// The address of a picture whose request needs these headers, such as the accepted kinds of
    /// pictures.
    Q_INVOKABLE static QUrl media(const QString& address, const QVariantMap& headers = {});

    /// Lets the engine load these addresses, and photos of any phone. Call it before anything is
    /// shown.
    static void serve(QQmlEngine& engine);
    /// Deletes all stored pictures from this device, when the user signs out.
    static void clear();
};

}

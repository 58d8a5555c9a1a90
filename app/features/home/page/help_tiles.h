#pragma once

#include <QUrl>
#include <QVariant>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::home {

/// A way to get help, as HelpTile.qml shows it.
struct HelpTile {
    Q_GADGET
    QML_VALUE_TYPE(helpTile)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString body MEMBER body)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString route MEMBER route)
    Q_PROPERTY(QUrl address MEMBER address)
public:
    QString title;
    QString body;
    QString icon;
    /// The name of a route in the program. If it is empty, the tile opens `address` in the browser.
    QString route;
    QUrl address;
    bool operator==(const HelpTile&) const = default;
};

QVariantList helpTiles(int videosCount);

}

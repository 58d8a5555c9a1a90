#pragma once

#include <QColor>
#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// The messenger's name as users know it: "تلگرام" for "telegram".
QString getPlatformName(const QString& platform);
/// The messenger's logo, as a name for AppIcon.
QString getPlatformIcon(const QString& platform);
/// The colour of the messenger's brand, the same in both themes.
QColor platformColor(const QString& platform);

/// The messengers' names, logos and colours for QML: `Messengers.name(row.platform)`.
class Messengers : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QString name(const QString& platform) { return getPlatformName(platform); }
    Q_INVOKABLE static QString icon(const QString& platform) { return getPlatformIcon(platform); }
    Q_INVOKABLE static QColor color(const QString& platform) { return platformColor(platform); }
};

}

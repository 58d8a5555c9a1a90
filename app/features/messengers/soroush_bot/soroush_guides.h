#pragma once

#include "features/platform_data/guide.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::messengers {

/// How to make a bot on Soroush Plus and get its token, in three steps.
QList<platform::Guide> soroushGuides();

/// Gives the guides to QML.
class SoroushGuides : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QList<palindorvex::platform::Guide> all READ all CONSTANT)

public:
    static QList<platform::Guide> all() { return soroushGuides(); }
};

}

#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::home {

/// Follows a link of the feed: to a place in the application, to the user's review, or to a web
/// page. Anything else is ignored.
void openDashLink(const QString& link);

/// Offers openDashLink() to QML: `DashLinks.open(row.target)`.
class DashLinks : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static void open(const QString& link) { openDashLink(link); }
};

}

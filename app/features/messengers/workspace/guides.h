#pragma once

#include <QObject>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::messengers {

/// How to connect a messenger, on the product's own site: "whatsapp", "instagram", "rubika_plus" or
/// "eitaa_account". No other one has such a page.
QUrl guideUrl(const QString& messenger);

/// The same for views.
class ConnectionGuides : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// What leads to it; empty where there is none.
    Q_INVOKABLE static QString label(const QString& messenger);
    /// Opens it in the browser, or tells the user that it could not.
    Q_INVOKABLE static void open(const QString& messenger);
};

}

#pragma once

#include <QObject>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::messengers {

/// The address of the guide to connecting "whatsapp", "instagram", "rubika_plus" or "eitaa_account"
/// on the product's own site; empty for the others, which have none.
QUrl guideUrl(const QString& messenger);

/// Gives the guides to QML.
class ConnectionGuides : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// The text of the button that opens the guide; empty where there is none.
    Q_INVOKABLE static QString label(const QString& messenger);
    /// Opens the guide in the browser, or tells the user that it could not.
    Q_INVOKABLE static void open(const QString& messenger);
};

}

#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

class QQmlEngine;
class QJSEngine;

namespace palindorvex {

/// What every view needs of the application: its controllers and its texts.
class App : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    static App* create(QQmlEngine*, QJSEngine*);

    /// The controller of that provider, held for as long as the page lives.
    Q_INVOKABLE QObject* watch(QObject* page, const QString& provider);

    Q_INVOKABLE QString text(const QString& persian, const QString& english) const;
    /// A number or a text with the digits of the language.
    Q_INVOKABLE QString digits(const QVariant& value) const;
    Q_INVOKABLE void copy(const QString& text) const;
    /// Opens a web page, a mail or a call outside; false when nothing took the address.
    Q_INVOKABLE bool open(const QString& address) const;
};

}

#pragma once

#include <QObject>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

class QQmlEngine;
class QJSEngine;

namespace palindorvex {

/// What every view needs of the application: its controllers and its texts.
class App : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QString version READ version CONSTANT)
    /// Whose work this is: the year and the product's name.
    Q_PROPERTY(QString rights READ rights CONSTANT)
    /// Pages of the product's own site.
    Q_PROPERTY(QUrl termsUrl READ termsUrl CONSTANT)
    Q_PROPERTY(QUrl privacyUrl READ privacyUrl CONSTANT)

public:
    static App* create(QQmlEngine*, QJSEngine*);

    /// The controller of that provider, held for as long as the page lives.
    Q_INVOKABLE QObject* watch(QObject* page, const QString& provider);

    Q_INVOKABLE QString text(const QString& persian, const QString& english) const;
    /// A number or a text with the digits of the language.
    Q_INVOKABLE QString digits(const QVariant& value) const;
    /// Keeps its order within Persian words, as a number or a file's name has to.
    Q_INVOKABLE QString leftToRight(const QString& text) const;
    /// Tells the user `done`, or that it could not be copied.
    Q_INVOKABLE void copy(const QString& text, const QString& done) const;
    /// Reads in the interface's direction, as a `Label` does by itself for what holds words of it.
    Q_INVOKABLE QString inReadingDirection(const QString& text) const;
    /// Opens a web page, a mail or a call outside; false when nothing took the address.
    Q_INVOKABLE bool open(const QString& address) const;
    /// Opens a page in the browser, or tells the user that it could not; whether it did.
    Q_INVOKABLE bool openWebPage(const QUrl& address) const;
    /// What stands in place of the picture of something with that title.
    Q_INVOKABLE QString firstCharacter(const QString& title) const;

    QString version() const;
    QString rights() const;
    QUrl termsUrl() const;
    QUrl privacyUrl() const;
};

}

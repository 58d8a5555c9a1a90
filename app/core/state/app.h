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
    /// The copyright line: the year and the product's name.
    Q_PROPERTY(QString rights READ rights CONSTANT)
    /// The terms and the privacy notice on the product's own site.
    Q_PROPERTY(QUrl termsUrl READ termsUrl CONSTANT)
    Q_PROPERTY(QUrl privacyUrl READ privacyUrl CONSTANT)

public:
    static App* create(QQmlEngine*, QJSEngine*);

    /// The controller of the provider with that name, held for as long as the page lives.
    Q_INVOKABLE QObject* watch(QObject* page, const QString& provider);

    Q_INVOKABLE QString text(const QString& persian, const QString& english) const;
    /// A number or a text with the digits of the language.
    Q_INVOKABLE QString digits(const QVariant& value) const;
    /// The text, marked to keep its order within Persian words, as a number or a file's name has
    /// to.
    Q_INVOKABLE QString leftToRight(const QString& text) const;
    /// Copies the text, and tells the user `done`, or that it could not be copied.
    Q_INVOKABLE void copy(const QString& text, const QString& done) const;
    /// The text, marked to read in the interface's direction. A `Label` does this by itself for a
    /// text that has letters of that direction.
    Q_INVOKABLE QString inReadingDirection(const QString& text) const;
    /// Opens a web page, a mail or a call outside; false when nothing took the address.
    Q_INVOKABLE bool open(const QString& address) const;
    /// Opens a page in the browser. When that fails, the user is told, and the result is false.
    Q_INVOKABLE bool openWebPage(const QUrl& address) const;
    /// The first character of the title, which stands in for a missing picture.
    Q_INVOKABLE QString firstCharacter(const QString& title) const;

    QString version() const;
    QString rights() const;
    QUrl termsUrl() const;
    QUrl privacyUrl() const;
};

}

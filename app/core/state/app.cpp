/*
 * Hands QML's calls on to the application's free functions for texts, copying and addresses.
 * Controllers take another path: watch() finds one by its provider's name and ties a share of it
 * to the page.
 */
#include "core/state/app.h"

#include "config/build_settings.h"
#include "core/design/toasts.h"
#include "core/state/container.h"
#include "core/system/addresses.h"
#include "core/system/copying.h"
#include "core/text/digits.h"
#include "core/text/direction.h"
#include "core/text/first_character.h"
#include "core/text/isolation.h"
#include "core/text/text.h"

namespace palindorvex {

namespace {

/// Holds a controller for a page, and lets go of it when the page is destroyed.
class Watch : public QObject {
public:
    // The page deletes its QObject children, and with this one goes its share of the controller.
    Watch(QObject* page, std::shared_ptr<QObject> controller)
        : QObject(page)
        , m_controller(std::move(controller))
    {
    }

private:
    std::shared_ptr<QObject> m_controller;
};

}

// QML calls this factory for the singleton, and the engine owns the result.
App* App::create(QQmlEngine*, QJSEngine*) { return new App; }

QObject* App::watch(QObject* page, const QString& provider)
{
    auto controller = Container::current().readObject(provider);
    // Taken before the move empties `controller`; the Watch keeps the object alive after the
    // return.
    auto* object = controller.get();
    new Watch(page, std::move(controller));
    return object;
}

QString App::text(const QString& persian, const QString& english) const
{
    // Without the namespace the name would find this method, which would call itself without end.
    return palindorvex::text(persian, english);
}

QString App::digits(const QVariant& value) const { return localizedDigits(value.toString()); }

QString App::leftToRight(const QString& text) const { return isolateLtr(text); }
QString App::inReadingDirection(const QString& text) const
{
    return palindorvex::inReadingDirection(text);
}

void App::copy(const QString& text, const QString& done) const { copyAndTell(text, done); }

bool App::open(const QString& address) const { return openAddress(QUrl(address)); }

bool App::openWebPage(const QUrl& address) const
{
    const bool isOpen = palindorvex::openWebPage(address);
    // The message carries the address, so the user can still open the page by hand.
    if (!isOpen)
        failedDialog(
            text("مرورگر باز نشد. نشانی صفحه: ", "The browser did not open. The page's address: ")
            + address.toString());
    return isOpen;
}

QString App::firstCharacter(const QString& title) const
{
    return palindorvex::firstCharacter(title);
}

QString App::version() const { return BuildSettings::appVersion; }

QString App::rights() const
{
    const auto today = QDate::currentDate();
    // The year follows the language: that of toSolar() for Persian, the Gregorian one otherwise.
    const int year = language() == Language::Persian ? toSolar(today).year : today.year();
    return "© " + localizedDigits(year) + " " + text("پالیندورکس", "Palindorvex");
}

QUrl App::termsUrl() const { return palindorvex::termsUrl(); }

QUrl App::privacyUrl() const { return palindorvex::privacyUrl(); }

}

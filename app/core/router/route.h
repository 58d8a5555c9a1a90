#pragma once

#include <QString>
#include <QUrl>
#include <QUrlQuery>
#include <QVariant>
#include <QtQml/qqmlregistration.h>

#include <functional>
#include <optional>

namespace palindorvex {

/// How a page comes in; QML knows it as `PageTransitions.Fade`.
namespace PageTransitions {
Q_NAMESPACE
QML_ELEMENT
enum PageTransition { None, Fade, Slide, Scale, SlideUp };
Q_ENUM_NS(PageTransition)
}
using PageTransitions::PageTransition;

/// What a route's location held, for the page that it opens.
struct RouteMatch {
    QVariantMap parameters;
    QUrlQuery query;
    /// A record that the opener already had. Without it, the page loads the record by its id.
    QVariant extra;
};

/// One line of the table of screens.
struct Route {
    /// Segments that begin with ":" are parameters: "/messages/:id".
    QString path;
    QString name;
    /// The path of the route whose page lies below this one, if any.
    QString parent;
    /// The QML file by its module: "News/NewsScreen".
    QString page;
    PageTransition transition = PageTransitions::Fade;
    /// Public pages stand outside the signed-in frame.
    bool isPublic = false;
    /// A task that takes the whole window, over the frame with the pages below it.
    bool coversFrame = false;
    /// The page's properties, or nothing to show the not-found page.
    std::function<std::optional<QVariantMap>(const RouteMatch&)> arguments;
    /// The location to which the route leads in place of its page, if any.
    std::function<std::optional<QString>()> redirect;
};

struct RouteTable {
    /// The page around every signed-in one; it shows the router's `framePages`.
    QString frame;
    QList<Route> routes;
    /// The paths that the frame's navigation offers.
    QStringList destinations;
};

/// The longest of the destinations' paths under which the path lies; empty when there is none.
QString destinationOf(const QString& path, const QStringList& destinations);

/// The whole number in a path or an extra, if it is one.
std::optional<qint64> routeExtraInt(const QVariant& value);

/// The location if it is one within the application to which the user may return after signing in;
/// otherwise nothing.
std::optional<QString> safeFrom(const QString& location);

/// Whether everybody may open the page, signed in or not.
bool isPublicLocation(const QString& path);

/// The location to which the user is led in place of the given one, or nothing to stay.
std::optional<QString> appRedirect(
    bool isStarting, const QString& path, bool isSignedIn, const QUrl& location);

}

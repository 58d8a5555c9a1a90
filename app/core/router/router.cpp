/*
 * Turns locations into lists of open pages. go() and push() send a location through redirected(),
 * open() builds its pages from the table of routes, and show() shares them out between the two
 * page models and notes the visit. Before start(), go() only remembers the location. Guards are
 * asked first: go() asks those that hold their page, pop() and goBack() those that are active. A
 * change of the session evaluates the current location again without asking them.
 */
#include "core/router/router.h"

#include <QLocale>
#include <QQmlEngine>

namespace palindorvex {

namespace {

constexpr int maximumRedirects = 5;

QUrl pageSource(const QString& page) { return QUrl("qrc:/qt/qml/Palindorvex/" + page + ".qml"); }

QString pathOf(const QString& location) { return QUrl(location).path(); }

/// The text of a parameter. QML has no whole numbers above 32 bits, so a large id comes as a
/// floating-point number.
QString textOf(const QVariant& parameter)
{
    // The 'f' format writes 5000000000 in full, without an exponent.
    return parameter.typeId() == QMetaType::Double
        ? QString::number(parameter.toDouble(), 'f', QLocale::FloatingPointShortest)
        : parameter.toString();
}

/// The parameters of the path, or nothing when the route is another one.
std::optional<QVariantMap> match(const Route& route, const QString& path)
{
    // "/messages/:id" matches "/messages/5" with id "5", but not "/messages/5/", which has one
    // segment more.
    const auto pattern = route.path.split('/');
    const auto segments = path.split('/');
    if (pattern.size() != segments.size())
        return std::nullopt;
    QVariantMap parameters;
    for (qsizetype i = 0; i < pattern.size(); ++i) {
        if (pattern[i].startsWith(':'))
            parameters.insert(pattern[i].mid(1), segments[i]);
        else if (pattern[i] != segments[i])
            return std::nullopt;
    }
    return parameters;
}

}

Router::Router(RouteTable routes, std::shared_ptr<AuthState> auth)
    : m_table(std::move(routes))
    , m_auth(std::move(auth))
{
    // The container holds the router, and the models are its members, so the QML engine must
    // delete none of them.
    QQmlEngine::setObjectOwnership(this, QQmlEngine::CppOwnership);
    QQmlEngine::setObjectOwnership(&m_rootPages, QQmlEngine::CppOwnership);
    QQmlEngine::setObjectOwnership(&m_framePages, QQmlEngine::CppOwnership);
    connect(m_auth.get(), &Controller::changed, this, [this] {
        // The location to return to after signing in was that of the user who was here before.
        // Another user begins at the home page.
        const bool isStrange = path() == "/auth" && m_auth->isSignedIn() && m_auth->isNextUser();
        const auto location = redirected(isStrange ? "/auth" : m_location);
        // When the location stays the same, nothing is shown anew and pushed pages stay open.
        if (m_isStarted && location != m_location)
            show(open(location, {}));
    });
}

Router* Router::create(QQmlEngine*, QJSEngine*)
{
    return Container::current().read(goRouterProvider).get();
}

QString Router::path() const { return pathOf(m_location); }

QString Router::destination() const { return destinationOf(path(), m_table.destinations); }

bool Router::canPop() const { return m_opened.size() > 1; }

bool Router::hasWayBack() const { return canPop() || m_history.locations().size() > 1; }

bool Router::isInFrame() const { return !m_opened.isEmpty() && !m_opened.last().isOutsideFrame; }

void Router::start()
{
    // Set first, or go() would only store the location again.
    m_isStarted = true;
    go(m_location);
}

void Router::go(const QString& location, const QVariant& extra)
{
    if (!m_isStarted) {
        m_location = location;
        return;
    }
    // The way is a copy of the call, since the user may answer much later. When leave() runs it,
    // that guard no longer holds the page and the call gets through.
    if (!isHeld([=, this] { go(location, extra); }))
        show(open(redirected(location), extra));
}

void Router::goNamed(const QString& name, const QVariantMap& parameters, const QVariant& extra)
{
    go(locationOf(name, parameters), extra);
}

void Router::push(const QString& location, const QVariant& extra)
{
    const auto target = redirected(location);
    // Only the top page of the location is taken; its parents are left out, since the open pages
    // lie below it.
    auto page = open(target, extra).last();
    // A page of the frame would be invisible below one that covers the frame.
    if (target != location || (!page.isOutsideFrame && !isInFrame())) {
        go(location, extra);
        return;
    }
    // The page gets a key of its own, since the same location may be open below it.
    page.page.key += "#" + QString::number(m_opened.size());
    // With two pages open, "/messages/5" gets the key "/messages/5#2", so the page model can't
    // mistake it for an open page of the same path.
    show(QList(m_opened) << page);
}

void Router::pushNamed(const QString& name, const QVariantMap& parameters)
{
    push(locationOf(name, parameters));
}

void Router::pop()
{
    if (!canPop() || isGuarded())
        return;
    // Comes before show(), which notes the location below. From "/messages/5" to its parent
    // "/messages", the closed page would otherwise stay in the history, and the next way back
    // would lead to it.
    m_history.leave();
    show(m_opened.first(m_opened.size() - 1));
}

void Router::goBack()
{
    if (isGuarded())
        return;
    if (canPop()) {
        pop();
        return;
    }
    if (const auto location = m_history.back()) {
        go(*location);
        return;
    }
    // Forgets the page that is left. Otherwise going back from the parent would return to it, and
    // the two would alternate.
    m_history.clear();
    go(parentLocation());
}

QString Router::locationOf(const QString& name, const QVariantMap& parameters) const
{
    const auto route = std::find_if(m_table.routes.begin(), m_table.routes.end(),
        [&](const Route& route) { return route.name == name; });
    Q_ASSERT_X(route != m_table.routes.end(), "Router", qPrintable("no route is named " + name));
    // Release builds skip the assertion, so an unknown name leads to the home page there.
    if (route == m_table.routes.end())
        return "/";
    auto segments = route->path.split('/');
    QUrlQuery query;
    // For "/messages/:id", id 5 and tab "a b" give "/messages/5?tab=a%20b". The values are encoded
    // so that a "?" or "&" in them doesn't split the location.
    for (auto parameter = parameters.begin(); parameter != parameters.end(); ++parameter) {
        const auto value = QString::fromLatin1(QUrl::toPercentEncoding(textOf(*parameter)));
        const auto index = segments.indexOf(":" + parameter.key());
        if (index >= 0)
            segments[index] = value;
        else
            query.addQueryItem(parameter.key(), value);
    }
    const auto path = segments.join('/');
    return query.isEmpty() ? path : path + "?" + query.toString(QUrl::FullyEncoded);
}

QString Router::redirected(QString location) const
{
    // The rules of the session come before the routes' own redirects, and each new location is
    // checked again. The limit ends a circle of redirects; the last location reached then stands.
    for (int redirects = 0; redirects < maximumRedirects; ++redirects) {
        auto next
            = appRedirect(!m_isStarted, pathOf(location), m_auth->isSignedIn(), QUrl(location));
        for (const auto& route : m_table.routes) {
            if (!next && route.redirect && match(route, pathOf(location)))
                next = route.redirect();
        }
        if (!next)
            break;
        location = *next;
    }
    return location;
}

QList<Router::Opened> Router::open(const QString& location, const QVariant& extra) const
{
    const auto path = pathOf(location);
    QList<Opened> opened;
    // The first match wins, so a fixed path such as "/messages/new" must stand in the table before
    // "/messages/:id".
    for (const auto& route : m_table.routes) {
        const auto parameters = match(route, path);
        if (!parameters)
            continue;
        const auto arguments = route.arguments
            ? route.arguments({ *parameters, QUrlQuery(QUrl(location)), extra })
            : QVariantMap();
        // The parent is opened by its path as it stands, with none of this page's parameters or
        // extra. A chain of parents must end, since each one is opened by recursion.
        if (!route.parent.isEmpty())
            opened = open(route.parent, {});
        if (arguments && !route.page.isEmpty()) {
            // The key is the path without the query, so a new query changes the arguments of the
            // open page instead of opening another.
            opened.append({ location, route.isPublic || route.coversFrame,
                { path, pageSource(route.page), *arguments, route.transition } });
        } else {
            opened.append(notFound(location, route.isPublic));
        }
        return opened;
    }
    return { notFound(location, true) };
}

Router::Opened Router::notFound(const QString& location, bool isOutsideFrame) const
{
    // The prefix keeps this page apart from the real one of the same path, which would otherwise
    // be taken for already open.
    return { location, isOutsideFrame,
        { "not-found:" + pathOf(location), pageSource("Core/Error404"), {},
            PageTransitions::Scale } };
}

void Router::show(const QList<Opened>& opened)
{
    // The list must not be empty, since its last page gives the location; open() returns at least
    // a not-found page.
    m_opened = opened;
    m_location = opened.last().location;
    QList<PageEntry> root;
    QList<PageEntry> frame;
    for (const auto& page : opened)
        (page.isOutsideFrame ? root : frame).append(page.page);
    // Once no page of the frame is open, there is no way back to the earlier ones.
    if (frame.isEmpty()) {
        m_history.clear();
    } else {
        // The frame lies lowest, and its fixed key keeps it open from one location to the next.
        root.prepend({ "frame", pageSource(m_table.frame), {}, PageTransitions::None });
        m_history.visit(m_location);
    }
    m_framePages.show(frame);
    m_rootPages.show(root);
    // Emitted last, so that whoever hears it finds both models up to date.
    Q_EMIT locationChanged();
}

void Router::giveUpMaking(QQuickItem* page)
{
    constexpr int loading = 2;
    if (!page)
        return;
    // Loaders are known by their class name, as Qt has no public C++ class for them. Turning one
    // off cancels its loading.
    if (page->inherits("QQuickLoader") && page->property("status").toInt() == loading)
        page->setProperty("active", false);
    for (auto* part : page->childItems())
        giveUpMaking(part);
}

bool Router::isGuarded()
{
    // Guards don't sign off when they are destroyed; their pointers become null and must go before
    // the search calls into them. Only the first active guard is told.
    m_guards.removeAll(nullptr);
    const auto guard = std::find_if(
        m_guards.begin(), m_guards.end(), [](const auto& guard) { return guard->isActive(); });
    if (guard == m_guards.end())
        return false;
    (*guard)->requestBack();
    return true;
}

bool Router::isHeld(const std::function<void()>& way)
{
    m_guards.removeAll(nullptr);
    // Unlike isGuarded(), this passes the way on, so that the guard can finish exactly what was
    // asked for.
    const auto guard = std::ranges::find_if(m_guards, &BackGuard::holdsPage);
    if (guard == m_guards.end())
        return false;
    (*guard)->requestLeave(way);
    return true;
}

QString Router::parentLocation() const
{
    // "/messages/5" leads to "/messages", and "/messages" itself to "/".
    const auto destination = this->destination();
    return destination.isEmpty() || destination == path() ? "/" : destination;
}

}

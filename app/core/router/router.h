#pragma once

#include "core/router/back_guard.h"
#include "core/router/nav_history.h"
#include "core/router/page_model.h"
#include "core/state/auth_state.h"

#include <QPointer>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

class QJSEngine;
class QQmlEngine;

namespace palindorvex {

/// The one source of navigation: it turns a location into the pages that are open.
class Router : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QString path READ path NOTIFY locationChanged)
    /// The path of the navigation's entry to which the page belongs; empty when it belongs to none.
    Q_PROPERTY(QString destination READ destination NOTIFY locationChanged)
    /// Whether another page lies below the top one.
    Q_PROPERTY(bool canPop READ canPop NOTIFY locationChanged)
    /// Whether the signed-in frame is around the page, whose back button then leads somewhere.
    Q_PROPERTY(bool isInFrame READ isInFrame NOTIFY locationChanged)
    /// The pages outside the frame, of which the frame itself is one.
    Q_PROPERTY(palindorvex::PageModel* rootPages READ rootPages CONSTANT)
    Q_PROPERTY(palindorvex::PageModel* framePages READ framePages CONSTANT)

public:
    /// Follows the session: a sign-in or sign-out evaluates the location again.
    Router(RouteTable routes, std::shared_ptr<AuthState> auth);

    static Router* create(QQmlEngine*, QJSEngine*);

    /// The current path with its query.
    const QString& location() const { return m_location; }
    QString path() const;
    QString destination() const;
    bool canPop() const;
    /// Whether `goBack` returns to a page that was open before.
    bool hasWayBack() const;
    bool isInFrame() const;
    PageModel* rootPages() { return &m_rootPages; }
    PageModel* framePages() { return &m_framePages; }

    /// Replaces what is open by the pages of the location.
    Q_INVOKABLE void go(const QString& location, const QVariant& extra = {});
    /// Goes to the route of that name. Parameters that are not in its path become its query.
    Q_INVOKABLE void goNamed(
        const QString& name, const QVariantMap& parameters = {}, const QVariant& extra = {});
    /// Puts the page on top of the open ones; `pop` returns to them.
    Q_INVOKABLE void push(const QString& location, const QVariant& extra = {});
    Q_INVOKABLE void pushNamed(const QString& name, const QVariantMap& parameters = {});
    Q_INVOKABLE void pop();
    /// Pops, or returns to the location visited before, or to the page's parent.
    Q_INVOKABLE void goBack();

    void addGuard(BackGuard* guard) { m_guards.append(guard); }
    /// Whether a BackGuard holds the page because something would be lost. The guard asks the user,
    /// and calls `way` if they agree.
    bool isHeld(const std::function<void()>& way);

    /// Stops the Loaders in a page that goes, since they could not finish without it.
    Q_INVOKABLE static void giveUpMaking(QQuickItem* page);

    /// Opens the first pages, once start-up has ended.
    void start();

Q_SIGNALS:
    void locationChanged();

private:
    struct Opened {
        QString location;
        bool isOutsideFrame = false;
        PageEntry page;
    };
    QString locationOf(const QString& name, const QVariantMap& parameters) const;
    QString redirected(QString location) const;
    /// The pages of a location, its parents first.
    QList<Opened> open(const QString& location, const QVariant& extra) const;
    Opened notFound(const QString& location, bool isOutsideFrame) const;
    void show(const QList<Opened>& opened);
    QString parentLocation() const;
    /// Whether a BackGuard keeps the user from going back. The guard is told of it.
    bool isGuarded();

    RouteTable m_table;
    std::shared_ptr<AuthState> m_auth;
    bool m_isStarted = false;
    QString m_location = "/";
    QList<Opened> m_opened;
    PageModel m_rootPages;
    PageModel m_framePages;
    NavHistory m_history;
    QList<QPointer<BackGuard>> m_guards;
};

/// The table of screens. The application puts its own in place at start-up.
inline const Provider<RouteTable> routeTableProvider { "routeTableProvider", Lifetime::Run,
    [](Container&) { return std::make_shared<RouteTable>(); } };

inline const Provider<Router> goRouterProvider { "goRouterProvider", Lifetime::Run,
    [](Container& container) {
        return std::make_shared<Router>(
            *container.read(routeTableProvider), container.read(authStateProvider));
    } };

}

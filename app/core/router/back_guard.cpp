/*
 * Stands between the router and a page: the router hands a wish to leave to the guard, and leave()
 * carries it out.
 */
#include "core/router/back_guard.h"

#include "core/router/router.h"

namespace palindorvex {

BackGuard::BackGuard(QObject* parent)
    : QObject(parent)
{
    Container::current().read(goRouterProvider)->addGuard(this);
}

void BackGuard::requestBack()
{
    m_way = nullptr;
    Q_EMIT backRequested();
}

void BackGuard::requestLeave(std::function<void()> way)
{
    m_way = std::move(way);
    Q_EMIT leaveRequested();
}

void BackGuard::leave()
{
    // The guard counts as inactive while the way runs, or the router would ask it again.
    m_isLeaving = true;
    const auto way = std::exchange(m_way, nullptr);
    way ? way() : Container::current().read(goRouterProvider)->goBack();
    m_isLeaving = false;
}

}

#include "core/router/back_guard.h"

#include "core/router/router.h"

namespace palindorvex {

BackGuard::BackGuard(QObject* parent)
    : QObject(parent)
{
    Container::current().read(goRouterProvider)->addGuard(this);
}

}

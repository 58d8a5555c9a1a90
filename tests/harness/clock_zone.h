#pragma once

#include <QScopeGuard>

#include <time.h>

#ifdef Q_OS_WIN
#define tzset _tzset
#endif

namespace palindorvex {

/// Sets this PC's clock to another zone, such as "Europe/Berlin", for as long as the result lives.
[[nodiscard]] inline auto clockOf(const char* zone)
{
    const auto former = qgetenv("TZ");
    qputenv("TZ", zone);
    tzset();
    return qScopeGuard([former] {
        former.isNull() ? qunsetenv("TZ") : qputenv("TZ", former);
        tzset();
    });
}

}

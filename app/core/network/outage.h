#pragma once

#include "core/network/http.h"
#include "core/state/controller.h"

#include <QCoroTask>
#include <QTimer>
#include <QtQml/qqmlregistration.h>

class QQmlEngine;
class QJSEngine;

namespace palindorvex {

/// A time without the service. It asks by itself until that is over; whatever could not be loaded
/// meanwhile loads again then.
class Outage : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// From the failure to the first question; each further one lets twice as long pass, up to 30
    /// s.
    explicit Outage(std::chrono::milliseconds pause);
    static Outage* create(QQmlEngine*, QJSEngine*);

    /// Takes note of what came of each load.
    void note(const HttpRequest& load, const HttpResult& result);
    /// How long to wait for the end before a load that has failed so often is tried again all the
    /// same: without an outage, nobody tells when that is worth it. -1 stands for ever.
    std::chrono::milliseconds patience(int failures) const
    {
        return m_failed.isEmpty() ? m_firstPause * (1 << std::min(failures, 10)) : -1ms;
    }

Q_SIGNALS:
    /// The service has answered what it could not be asked before.
    void ended();

private:
    void onReset() override;
    QCoro::Task<> askAgain();

    const std::chrono::milliseconds m_firstPause;
    QTimer m_timer;
    /// What could not be loaded; the next to be asked for is the first.
    QList<HttpRequest> m_failed;
};

inline const Provider<Outage> outageProvider { "outageProvider", Lifetime::Session,
    [](Container&) { return std::make_shared<Outage>(5s); } };

}

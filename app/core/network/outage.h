#pragma once

#include "core/network/http.h"
#include "core/state/controller.h"

#include <QCoroTask>
#include <QTimer>
#include <QtQml/qqmlregistration.h>

class QQmlEngine;
class QJSEngine;

namespace palindorvex {

/// Knows whether the service is out of reach, and then asks it again and again until it answers.
/// Whatever could not be loaded meanwhile loads again then.
class Outage : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// `pause` is the time from the failure to the first question. Each further question waits
    /// twice as long, up to 30 s.
    explicit Outage(std::chrono::milliseconds pause);
    static Outage* create(QQmlEngine*, QJSEngine*);

    /// Takes note of what came of each load.
    void note(const HttpRequest& load, const HttpResult& result);
    /// How long a load that has failed that many times waits for `ended` before it is tried again
    /// all the same. Without an outage, `ended` never comes; during one, the answer is -1, which
    /// stands for ever.
    std::chrono::milliseconds patience(int failures) const
    {
        return m_failed.isEmpty() ? m_firstPause * (1 << std::min(failures, 10)) : -1ms;
    }

Q_SIGNALS:
    /// The service has answered a request that had failed in the outage.
    void ended();

private:
    void onReset() override;
    QCoro::Task<> askAgain();

    const std::chrono::milliseconds m_firstPause;
    QTimer m_timer;
    /// The requests that could not be answered, in the order in which they are asked again.
    QList<HttpRequest> m_failed;
};

inline const Provider<Outage> outageProvider { "outageProvider", Lifetime::Session,
    [](Container&) { return std::make_shared<Outage>(5s); } };

}

#include "core/network/outage.h"

#include "common/answer.h"
#include "core/network/network_service.h"

#include <algorithm>

namespace palindorvex {

namespace {

constexpr std::chrono::milliseconds longestPause = 30s;

bool isOutOfReach(const TransportError& error)
{
    switch (error.kind) {
    case TransportErrorKind::ConnectionTimeout:
    case TransportErrorKind::SendTimeout:
    case TransportErrorKind::ReceiveTimeout:
    case TransportErrorKind::BadCertificate:
    case TransportErrorKind::ConnectionError:
        return true;
    case TransportErrorKind::BadResponse:
        // A 401 comes here only when the token could not be renewed. If the service had refused to
        // renew it, the session would have ended.
        return error.status() == 401 || (error.status() >= 502 && error.status() <= 504);
    case TransportErrorKind::Cancelled:
    case TransportErrorKind::Unknown:
        return false;
    }
    Q_UNREACHABLE();
}

}

Outage::Outage(std::chrono::milliseconds pause)
    : m_firstPause(pause)
{
    m_timer.setSingleShot(true);
    m_timer.callOnTimeout(this, &Outage::askAgain);
}

Outage* Outage::create(QQmlEngine*, QJSEngine*)
{
    return Container::current().read(outageProvider).get();
}

void Outage::note(const HttpRequest& load, const HttpResult& result)
{
    const auto isSame = [&](const HttpRequest& other) {
        return other.path == load.path && other.query == load.query;
    };
    const bool hasFailed = std::ranges::any_of(m_failed, isSame);
    if (!result && isOutOfReach(result.error())) {
        if (m_failed.isEmpty())
            m_timer.start(m_firstPause);
        if (!hasFailed)
            m_failed.append({ .path = load.path, .query = load.query });
    } else if (hasFailed && (result || result.error().response)) {
        reset();
        Q_EMIT ended();
    }
}

void Outage::onReset()
{
    m_timer.stop();
    m_failed.clear();
}

QCoro::Task<> Outage::askAgain()
{
    const Call call(this);
    // The requests take turns, since one of them may stay broken when the rest of the service is
    // back.
    m_failed.append(m_failed.takeFirst());
    const auto network = Container::current().read(networkServiceProvider);
    std::ignore = co_await network->fetch<Answer<Nothing>>(m_failed.last());
    if (!call.isOver())
        m_timer.start(std::min(2 * m_timer.intervalAsDuration(), longestPause));
}

}

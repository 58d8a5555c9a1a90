#include "core/presence/presence_tracker.h"

#include "core/network/network_service.h"
#include "core/router/router.h"

#include <QGuiApplication>
#include <QInputMethod>

namespace palindorvex {

namespace {

/// Sees every key and pointer event of the application, and lets each one go on to its target.
class InputWatch : public QObject {
public:
    explicit InputWatch(PresenceTracker* tracker)
        : QObject(tracker)
        , m_tracker(tracker)
    {
        qGuiApp->installEventFilter(this);
    }

    bool eventFilter(QObject* receiver, QEvent* event) override
    {
        // The filter gets each event for the window, and again for every item that it is offered
        // to.
        if (receiver->isWindowType() && isInput(event->type()))
            m_tracker->interacted();
        return false;
    }

private:
    static bool isInput(QEvent::Type type)
    {
        switch (type) {
        case QEvent::KeyPress:
        case QEvent::KeyRelease:
        case QEvent::MouseButtonPress:
        case QEvent::MouseButtonRelease:
        case QEvent::MouseMove:
        case QEvent::Wheel:
        case QEvent::TouchBegin:
        case QEvent::TouchUpdate:
        case QEvent::TouchEnd:
            return true;
        default:
            return false;
        }
    }

    PresenceTracker* m_tracker;
};

QCoro::Task<int> report(std::shared_ptr<NetworkService> network, QString screen)
{
    HttpRequest request { .method = "POST", .path = "/api/v1/me/presence" };
    request.body = Json { { "screen", toJsonString(screen) } };
    const auto response = co_await network->send(std::move(request));
    co_return response ? response->status : response.error().status();
}

}

PresenceTracker::PresenceTracker(Surroundings surroundings)
    : m_surroundings(std::move(surroundings))
{
    m_heartbeat.setInterval(60s);
    connect(&m_heartbeat, &QTimer::timeout, this, &PresenceTracker::maybeSend);
}

void PresenceTracker::start()
{
    if (!m_heartbeat.isActive())
        m_heartbeat.start();
}

void PresenceTracker::interacted()
{
    m_lastInteraction = m_surroundings.now();
    maybeSend();
}

void PresenceTracker::screenChanged(const QString& path)
{
    if (std::exchange(m_screen, path) != path)
        QMetaObject::invokeMethod(this, &PresenceTracker::maybeSend, Qt::QueuedConnection);
}

void PresenceTracker::onDispose()
{
    m_heartbeat.stop();
    m_isStopped = true;
}

bool PresenceTracker::isSomeoneHere(Clock::time_point now) const
{
    return (m_lastInteraction && now - *m_lastInteraction <= 60s)
        || m_surroundings.isKeyboardOpen();
}

bool PresenceTracker::isDue(Clock::time_point now) const
{
    const auto gap = m_screen == m_lastSentScreen ? 55s : 15s;
    return !m_lastSent || now - *m_lastSent >= gap;
}

void PresenceTracker::maybeSend()
{
    const auto now = m_surroundings.now();
    if (m_isStopped || m_isSending || !isDue(now) || !isSomeoneHere(now)
        || !m_surroundings.isInFront())
        return;
    m_lastSent = now;
    m_lastSentScreen = m_screen;
    post(m_screen);
}

QCoro::Task<> PresenceTracker::post(QString screen)
{
    const Call call(this);
    m_isSending = true;
    const int status = co_await m_surroundings.send(screen);
    m_isSending = false;
    // With these answers, the service says that it keeps no presence.
    if (status == 404 || status == 405)
        m_isStopped = true;
}

const Provider<PresenceTracker> presenceTrackerProvider { "presenceTrackerProvider",
    Lifetime::Watched, [](Container& container) {
        const auto network = container.read(networkServiceProvider);
        const auto router = container.read(goRouterProvider);
        const auto tracker = std::make_shared<PresenceTracker>(PresenceTracker::Surroundings {
            .send = [network](QString screen) { return report(network, screen); },
            .isInFront
            = [] { return QGuiApplication::applicationState() == Qt::ApplicationActive; },
            .isKeyboardOpen = [] { return QGuiApplication::inputMethod()->isVisible(); },
        });
        auto* watched = tracker.get();
        QObject::connect(router.get(), &Router::locationChanged, watched,
            [watched, path = router.get()] { watched->screenChanged(path->path()); });
        tracker->screenChanged(router->path());
        new InputWatch(watched);
        tracker->start();
        return tracker;
    } };

}

#pragma once

#include "core/state/controller.h"

#include <QCoroTask>

#include <QTimer>
#include <QtQml/qqmlregistration.h>

#include <chrono>
#include <optional>

namespace palindorvex {

/// Tells the service which screen a person is on, while somebody is at the client and it is in
/// front.
///
/// The frame around the signed-in screens watches it, and does no more than that.
class PresenceTracker : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by presenceTrackerProvider")

public:
    using Clock = std::chrono::steady_clock;
    struct Surroundings {
        /// Sends one report and gives the service's HTTP status; 0 when it could not be reached.
        std::function<QCoro::Task<int>(QString screen)> send;
        std::function<Clock::time_point()> now = Clock::now;
        std::function<bool()> isInFront;
        std::function<bool()> isKeyboardOpen;
    };

    explicit PresenceTracker(Surroundings surroundings);

    /// Begins the regular reports.
    void start();
    /// A key was pressed, or a pointer moved.
    void interacted();
    void screenChanged(const QString& path);

private:
    void onDispose() override;
    bool isSomeoneHere(Clock::time_point now) const;
    bool isDue(Clock::time_point now) const;
    void maybeSend();
    QCoro::Task<> post(QString screen);

    Surroundings m_surroundings;
    QTimer m_heartbeat;
    QString m_screen = "/";
    std::optional<Clock::time_point> m_lastInteraction;
    std::optional<Clock::time_point> m_lastSent;
    QString m_lastSentScreen;
    bool m_isSending = false;
    /// For good: the service wants no reports, or the frame has gone.
    bool m_isStopped = false;
};

/// Follows the application's input and its location by itself.
extern const Provider<PresenceTracker> presenceTrackerProvider;

}

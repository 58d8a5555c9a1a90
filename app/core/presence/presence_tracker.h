#pragma once

#include "core/state/controller.h"

#include <QCoroTask>

#include <QTimer>
#include <QtQml/qqmlregistration.h>

#include <chrono>
#include <optional>

namespace palindorvex {

/// Tells the service which screen the user is on, while the window is in front and somebody uses
/// it.
///
/// The frame around the signed-in screens holds the tracker, and needs to do no more.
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

    void start();
    /// Notes that a key was pressed or the pointer moved.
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
    /// True once the tracker sends nothing more: the service wants no reports, or the frame has
    /// gone.
    bool m_isStopped = false;
};

/// The tracker that follows the application's input and location by itself.
extern const Provider<PresenceTracker> presenceTrackerProvider;

}

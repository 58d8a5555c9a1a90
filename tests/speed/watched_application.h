#pragma once

#include <QGuiApplication>

#include <chrono>

namespace palindorvex {

/// Measures how long the event loop works without a break: that long, a press does nothing.
class WatchedApplication : public QGuiApplication {
public:
    using Time = std::chrono::nanoseconds;

    WatchedApplication(int& argc, char** argv);

    bool notify(QObject* receiver, QEvent* event) override;

    /// The longest stretch of work since the last call.
    Time takeLongest() { return std::exchange(m_longest, {}); }
    /// All work since the last call.
    Time takeWork() { return std::exchange(m_work, {}); }

private:
    void endTurn();

    bool m_isWorking = false;
    Time m_turn {};
    Time m_longest {};
    Time m_work {};
};

}

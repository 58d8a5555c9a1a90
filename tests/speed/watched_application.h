#pragma once

#include <QGuiApplication>

namespace palindorvex {

/// Measures for how many milliseconds the event loop works without a break. Meanwhile, a press has
/// no effect.
class WatchedApplication : public QGuiApplication {
public:
    WatchedApplication(int& argc, char** argv);

    bool notify(QObject* receiver, QEvent* event) override;

    /// The longest stretch of work since the last call.
    double takeLongest() { return std::exchange(m_longest, 0); }
    /// The number of stretches of work since the last call that were too long for one frame.
    int takeLate() { return std::exchange(m_late, 0); }
    /// The time of all work since the last call.
    double takeWork() { return std::exchange(m_work, 0); }

private:
    void endTurn();

    bool m_isWorking = false;
    double m_turn = 0;
    double m_longest = 0;
    int m_late = 0;
    double m_work = 0;
};

}

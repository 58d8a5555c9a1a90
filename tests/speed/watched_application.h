#pragma once

#include <QGuiApplication>

namespace palindorvex {

/// Measures how long the event loop works without a break, in milliseconds: that long, a press does
/// nothing.
class WatchedApplication : public QGuiApplication {
public:
    WatchedApplication(int& argc, char** argv);

    bool notify(QObject* receiver, QEvent* event) override;

    /// The longest stretch of work since the last call.
    double takeLongest() { return std::exchange(m_longest, 0); }
    /// How many stretches of work since the last call were too long for a frame.
    int takeLate() { return std::exchange(m_late, 0); }
    /// All work since the last call.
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

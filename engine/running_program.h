#pragma once

#include <QLocalServer>

namespace palindorvex::engine {

/// Makes Qt's application object, because a host program doesn't know Qt. The names of the
/// application decide where the user's data lies.
void ensureApplication();

/// Tells when the same user starts the program once more; see bringRunningProgramForward().
class LaterStarts : public QObject {
    Q_OBJECT

public:
    LaterStarts();
    /// Call this when the program is about to end: a program that is started from now on waits for
    /// that, and opens a window of its own.
    void ignore() { m_server.close(); }

Q_SIGNALS:
    void arrived();

private:
    QLocalServer m_server;
};

}

#pragma once

#include <QLocalServer>

namespace palindorvex::engine {

/// Makes Qt's application object, which a host program doesn't know of. Its names decide where the
/// user's data lies.
void ensureApplication();

/// Hears of each further start of the program by the same user: see bringRunningProgramForward().
class LaterStarts : public QObject {
    Q_OBJECT

public:
    LaterStarts();
    /// The program is about to end: who starts it from now on waits for that, and opens a window.
    void ignore() { m_server.close(); }

Q_SIGNALS:
    void arrived();

private:
    QLocalServer m_server;
};

}

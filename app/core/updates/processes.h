#pragma once

#include "core/state/container.h"

#include <QCoroTask>

#include <QMap>
#include <QStringList>

namespace palindorvex {

/// The programs of the system, and this one's own end.
class Processes {
public:
    struct Command {
        QString program;
        QStringList arguments;
        /// Added to what this program itself was given.
        QMap<QString, QString> environment;
    };

    virtual ~Processes() = default;
    /// Runs the program to its end and gives its exit code; -1 when it could not be started.
    virtual QCoro::Task<int> run(Command command) = 0;
    /// Ends this program at once.
    virtual void exit() = 0;
};

extern const Provider<Processes> processesProvider;

}

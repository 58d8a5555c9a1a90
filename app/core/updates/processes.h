#pragma once

#include "core/state/container.h"

#include <QCoroTask>

#include <QMap>
#include <QStringList>

namespace palindorvex {

/// Starts other programs and ends this one.
class Processes {
public:
    struct Command {
        QString program;
        QStringList arguments;
        /// Environment variables that the program gets beside those of this one.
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

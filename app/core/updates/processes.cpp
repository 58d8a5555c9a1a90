#include "core/updates/processes.h"

#include <QCoroFuture>

#include <QProcess>
#include <QPromise>

#include <cstdlib>

namespace palindorvex {

namespace {

class SystemProcesses : public Processes {
public:
    QCoro::Task<int> run(Command command) override
    {
        auto environment = QProcessEnvironment::systemEnvironment();
        for (auto entry = command.environment.begin(); entry != command.environment.end(); ++entry)
            environment.insert(entry.key(), entry.value());
        QProcess process;
        process.setProcessEnvironment(environment);

        QPromise<int> exitCode;
        exitCode.start();
        const auto end = [&exitCode](int code) {
            exitCode.addResult(code);
            exitCode.finish();
        };
        QObject::connect(&process, &QProcess::finished, &process,
            [end](int code, auto status) { end(status == QProcess::NormalExit ? code : -1); });
        // A process that did not start sends no `finished`.
        QObject::connect(&process, &QProcess::errorOccurred, &process, [end](auto error) {
            if (error == QProcess::FailedToStart)
                end(-1);
        });
        process.start(command.program, command.arguments);
        co_return co_await exitCode.future();
    }

    void exit() override { std::_Exit(0); }
};

}

const Provider<Processes> processesProvider { "processesProvider", Lifetime::Run,
    [](Container&) { return std::make_shared<SystemProcesses>(); } };

}

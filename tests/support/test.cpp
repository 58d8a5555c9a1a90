#include "support/test.h"

#include <QGuiApplication>

#include <memory>

namespace palindorvex {

namespace {

QList<QObject* (*)()>& tests()
{
    static QList<QObject* (*)()> tests;
    return tests;
}

}

bool addTest(QObject* (*create)())
{
    tests().append(create);
    return true;
}

}

/// Runs every class; arguments such as a test function's name go to each.
int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    // Its crash handler runs into itself when a test ends by a fatal message.
    const auto arguments = application.arguments() + QStringList { "-nocrashhandler" };
    int failures = 0;
    for (const auto create : palindorvex::tests()) {
        const std::unique_ptr<QObject> test(create());
        failures += QTest::qExec(test.get(), arguments);
    }
    return failures;
}

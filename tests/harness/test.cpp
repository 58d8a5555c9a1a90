#include "harness/test.h"

#include <QFileInfo>
#include <QGuiApplication>

#include <memory>

namespace palindorvex {

namespace {

QList<TestClass>& tests()
{
    static QList<TestClass> tests;
    return tests;
}

/// Whether the tests are in the file of that name, such as "news_test".
bool isIn(const TestClass& test, const QString& file)
{
    return QFileInfo(test.file).completeBaseName() == file;
}

/// Whether the class has that test function. A row of its data may follow the name, as in
/// "refuses:an empty name".
bool hasFunction(const TestClass& test, const QString& function)
{
    const auto signature = function.section(':', 0, 0) + "()";
    return test.type->indexOfSlot(signature.toLatin1()) >= 0;
}

bool isMeant(const TestClass& test, const QString& name)
{
    return isIn(test, name) || hasFunction(test, name);
}

bool isName(const QString& argument)
{
    return std::ranges::any_of(
        tests(), [&](const TestClass& test) { return isMeant(test, argument); });
}

/// The functions of the class that are among the names; none stands for all of them. Gives nothing
/// when only other classes are named.
std::optional<QStringList> chosenFunctions(const TestClass& test, const QStringList& names)
{
    QStringList functions;
    std::ranges::copy_if(names, std::back_inserter(functions),
        [&](const QString& name) { return hasFunction(test, name); });
    const bool isChosen = names.isEmpty()
        || std::ranges::any_of(names, [&](const QString& name) { return isMeant(test, name); });
    return isChosen ? std::optional(functions) : std::nullopt;
}

}

bool addTest(const TestClass& test)
{
    tests().append(test);
    return true;
}

}

/// Runs all tests, or those whose file or function is named. Any other argument goes to Qt Test.
int main(int argc, char** argv)
{
    using namespace palindorvex;
    QGuiApplication application(argc, argv);
    auto options = application.arguments();
    QStringList names;
    std::ranges::copy_if(options, std::back_inserter(names), isName);
    options.removeIf(isName);
    // Qt's crash handler runs into itself when a test ends by a fatal message.
    options.append("-nocrashhandler");

    int failures = 0;
    for (const auto& test : std::as_const(tests())) {
        const auto functions = chosenFunctions(test, names);
        if (!functions)
            continue;
        const std::unique_ptr<QObject> object(test.create());
        failures += QTest::qExec(object.get(), options + *functions);
    }
    return failures;
}

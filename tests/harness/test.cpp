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

/// Whether it stands in the file of that name: "news_test".
bool isIn(const TestClass& test, const QString& file)
{
    return QFileInfo(test.file).completeBaseName() == file;
}

/// The function may have a row of its data with it: "refuses:an empty name".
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

/// Its functions among the names, none for all of them; nothing when only other classes are named.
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

/// Runs every class, or those that are named by their file or by one of their functions. Any other
/// argument goes to each.
int main(int argc, char** argv)
{
    using namespace palindorvex;
    QGuiApplication application(argc, argv);
    auto options = application.arguments();
    QStringList names;
    std::ranges::copy_if(options, std::back_inserter(names), isName);
    options.removeIf(isName);
    // Its crash handler runs into itself when a test ends by a fatal message.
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

#pragma once

#include <QFontDatabase>
#include <QTest>

namespace palindorvex {

/// Adds a class of tests to the test program of its folder. This stands at the end of the file:
///
///     PALINDORVEX_TEST(NewsTest)
///     #include "news_test.moc"
#define PALINDORVEX_TEST(Class)                                                                    \
    static_assert(                                                                                 \
        std::string_view(__FILE__).ends_with("_test.cpp"), "./dev test looks for that name");      \
    static const bool isAdded##Class = palindorvex::addTest(                                       \
        { __FILE__, &Class::staticMetaObject, []() -> QObject* { return new Class; } });

/// Whether this build writes the log's details; a release leaves them out.
#ifdef QT_NO_DEBUG_OUTPUT
constexpr bool logsDetails = false;
#else
constexpr bool logsDetails = true;
#endif

/// Ends a test that measures emoji under Wine, which has no typeface for them that it can measure.
#ifdef Q_OS_WIN
#define PALINDORVEX_NEEDS_EMOJI                                                                    \
    if (!QFontDatabase::families().contains("Segoe UI Emoji"))                                     \
    QSKIP("no emoji here")
#else
#define PALINDORVEX_NEEDS_EMOJI
#endif

struct TestClass {
    QString file;
    const QMetaObject* type;
    QObject* (*create)();
};

bool addTest(const TestClass& test);

}

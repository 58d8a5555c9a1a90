#pragma once

#include <QTest>

namespace palindorvex {

/// Adds a class of tests to the folder's test program. Stands at the end of its file:
///
///     PALINDORVEX_TEST(NewsTest)
///     #include "news_test.moc"
#define PALINDORVEX_TEST(Class)                                                                        \
    static const bool isAdded##Class                                                                   \
        = palindorvex::addTest([]() -> QObject* { return new Class; });

bool addTest(QObject* (*create)());

}

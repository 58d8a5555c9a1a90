#include "core/design/skeleton.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QQmlComponent>

using namespace palindorvex;

class SkeletonTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void isAsWideAsItsPlace_data();
    void isAsWideAsItsPlace();
};

void SkeletonTest::isAsWideAsItsPlace_data()
{
    QTest::addColumn<QByteArray>("place");
    QTest::addColumn<qreal>("width");
    QTest::newRow("column") << QByteArray("Column { width: 300") << 300.0;
    // A Row, Flow or Grid is as wide as its boxes. A box that took its width from one would have it
    // laid out for ever.
    for (const QByteArray place : { "Row", "Flow", "Grid" })
        QTest::newRow(place) << place + " {" << 0.0;
}

void SkeletonTest::isAsWideAsItsPlace()
{
    QFETCH(QByteArray, place);
    Stage stage;
    QQmlEngine engine;
    engine.addImportPath("qrc:/qt/qml");
    QQmlComponent component(&engine);
    component.setData("import QtQuick\nimport Palindorvex.Core\n" + place
            + "\nSkeletonBox { width: 64; height: 24 }\nSkeletonBox { height: 24 } }",
        {});
    const std::unique_ptr<QObject> made(component.create());
    auto* item = qobject_cast<QQuickItem*>(made.get());
    QVERIFY2(item, qPrintable(component.errorString()));
    for (int layout = 0; layout < 3; ++layout)
        QVERIFY(QMetaObject::invokeMethod(item, "forceLayout"));
    QTEST(item->childItems().last()->width(), "width");
}

PALINDORVEX_TEST(SkeletonTest)
#include "skeleton_test.moc"

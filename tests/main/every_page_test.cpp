#include "harness/screen_reader.h"
#include "harness/test.h"
#include "shell/frame.h"

#include <QQmlIncubator>

using namespace palindorvex;

namespace {

/// The page in which the item stands; null for parts of the frame around it.
const QQuickItem* pageOf(const QQuickItem* item)
{
    while (item && !item->property("pageId").isValid())
        item = item->parentItem();
    return item && item->property("source").toString().contains("BaseLayout") ? nullptr : item;
}

/// Names an item with its place. A list uses the controls of a row again for another row, and only
/// the place tells them apart.
QString describe(QQuickItem& item)
{
    QString rows;
    for (const auto* around = &item; around; around = around->parentItem())
        rows += around->property("index").toString() + ' ';
    rows = rows.simplified();
    const auto* reader = QAccessible::queryAccessibleInterface(&item);
    return QString("%1 %2 “%3” at %4")
        .arg(item.metaObject()->className(), item.objectName(),
            reader ? reader->text(QAccessible::Name) : QString(),
            rows.isEmpty() ? QString::number(quintptr(&item), 16) : rows);
}

/// Whether a press does anything. A WordChip that can't be removed is a button, too.
bool takesPresses(const QQuickItem& item)
{
    return item.inherits("QQuickAbstractButton") && !item.property("isFixed").toBool();
}

/// The buttons that Tab has not reached. A list makes some anew, which are then known by their
/// description; others may have changed their name.
QStringList leftOut(QQuickItem& item, const QSet<QQuickItem*>& reached, const QStringList& way)
{
    QStringList missing;
    if (!item.isVisible() || !item.isEnabled())
        return missing;
    if (takesPresses(item) && !item.size().isEmpty() && !reached.contains(&item)
        && !way.contains(describe(item)))
        missing.append(describe(item));
    for (auto* child : item.childItems())
        missing += leftOut(*child, reached, way);
    return missing;
}

bool isLoading(const QQuickItem& item)
{
    constexpr int loading = 2;
    return (item.inherits("QQuickLoader") && item.property("status").toInt() == loading)
        || std::ranges::any_of(
            item.childItems(), [](const auto* child) { return isLoading(*child); });
}

bool isInSight(const QQuickItem& item)
{
    const auto middle = item.mapToScene({ item.width() / 2, item.height() / 2 });
    return item.window()->contentItem()->boundingRect().contains(middle);
}

}

/// Tests that every page can be used without a mouse and without a screen, pages that are still to
/// come included. The application starts once and goes from page to page.
class EveryPageTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void initTestCase()
    {
        m_reader = std::make_unique<ScreenReader>();
        m_stage = std::make_unique<Stage>();
        openSignedIn(*m_stage, "/");
    }
    void cleanupTestCase()
    {
        m_stage.reset();
        m_reader.reset();
    }

    void isReadAloudAndHasTheKeyboard_data()
    {
        QTest::addColumn<QString>("location");
        for (const auto& route : appRoutes().routes) {
            if (!route.page.isEmpty() && !route.isPublic)
                QTest::newRow(qPrintable(route.path))
                    << QString(route.path).replace(":id", route.name == "message" ? "51201" : "1");
        }
    }
    void isReadAloudAndHasTheKeyboard()
    {
        QFETCH(QString, location);
        open(location);
        const auto missing = m_reader->missing(m_stage->window());
        QVERIFY2(missing.isEmpty(), qPrintable(missing.join('\n')));

        // Some pages open a tour at the first visit, which Escape closes.
        m_stage->press(Qt::Key_Escape);
        m_stage->settle(300);
        auto* focused = m_stage->window().activeFocusItem();
        QVERIFY2(pageOf(focused), qPrintable(describe(*focused)));
        if (!focused->activeFocusOnTab())
            m_stage->press(Qt::Key_Tab);
        auto* first = m_stage->window().activeFocusItem();
        QVERIFY2(pageOf(first) && first->activeFocusOnTab(),
            qPrintable(describe(*focused) + " leads to " + describe(*first)));
        QTRY_VERIFY(isInSight(*first));
        walkRound();
    }

private:
    void open(const QString& location)
    {
        const auto router = m_stage->container.read(goRouterProvider);
        router->go(location);
        awaitPages(*m_stage);
        QCOMPARE(router->path(), location);
        QVERIFY2(!m_stage->find("brokenPage"), "the page could not be made");
    }

    /// Tab has to reach every control, also those of the frame, until it is back at the first one.
    void walkRound()
    {
        QStringList way;
        QSet<QQuickItem*> reached;
        QString stop;
        do {
            // Rows that have just come into sight make some of their controls later, and a list
            // makes more rows around them. Such a row above those that Tab has passed would be left
            // out.
            QTRY_VERIFY(!isLoading(*m_stage->window().contentItem())
                && !m_stage->window().incubationController()->incubatingObjectCount());
            m_stage->press(Qt::Key_Tab);
            auto* focused = m_stage->window().activeFocusItem();
            QVERIFY2(focused && focused->activeFocusOnTab(), qPrintable("lost after " + stop));
            stop = describe(*focused);
            QTRY_VERIFY2(isInSight(*focused), qPrintable("out of sight: " + stop));
            way.append(stop);
            reached.insert(focused);
        } while (way.indexOf(stop) == way.size() - 1);
        QVERIFY2(
            way.indexOf(stop) == 0, qPrintable(way[way.size() - 2] + " leads back to " + stop));
        const auto missing = leftOut(*m_stage->window().contentItem(), reached, way);
        QVERIFY2(missing.isEmpty(), qPrintable("never reached: " + missing.join('\n')));
    }

    std::unique_ptr<ScreenReader> m_reader;
    std::unique_ptr<Stage> m_stage;
};

PALINDORVEX_TEST(EveryPageTest)
#include "every_page_test.moc"

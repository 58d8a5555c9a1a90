#include "shell/frame.h"
#include "support/screen_reader.h"
#include "support/test.h"

using namespace palindorvex;

namespace {

/// The page within the frame that holds the item; null for the frame's own parts.
const QQuickItem* pageOf(const QQuickItem* item)
{
    while (item && !item->property("pageId").isValid())
        item = item->parentItem();
    return item && item->property("source").toString().contains("BaseLayout") ? nullptr : item;
}

}

/// What every page, the ones to come included, owes to whoever uses no mouse or no screen. The
/// application starts once and goes from page to page.
class EveryPageTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void initTestCase()
    {
        m_reader = std::make_unique<ScreenReader>();
        m_stage = std::make_unique<Stage>();
        openApplication(*m_stage, "/");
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
                QTest::newRow(qPrintable(route.path)) << QString(route.path).replace(":id", "1");
        }
    }
    void isReadAloudAndHasTheKeyboard()
    {
        QFETCH(QString, location);
        const auto router = m_stage->container.read(goRouterProvider);
        router->go(location);
        awaitPages(*m_stage);
        QCOMPARE(router->path(), location);
        const auto missing = m_reader->missing(m_stage->window());
        QVERIFY2(missing.isEmpty(), qPrintable(missing.join('\n')));

        auto* focused = m_stage->window().activeFocusItem();
        QVERIFY(pageOf(focused));
        if (!focused->activeFocusOnTab())
            m_stage->press(Qt::Key_Tab);
        focused = m_stage->window().activeFocusItem();
        QVERIFY(pageOf(focused) && focused->activeFocusOnTab());
        const auto middle = focused->mapToScene(focused->boundingRect().center());
        QVERIFY(m_stage->window().contentItem()->boundingRect().contains(middle));
    }

private:
    std::unique_ptr<ScreenReader> m_reader;
    std::unique_ptr<Stage> m_stage;
};

PALINDORVEX_TEST(EveryPageTest)
#include "every_page_test.moc"

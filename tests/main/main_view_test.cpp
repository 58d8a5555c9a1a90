#include "core/startup/start_up.h"
#include "main/routes.h"
#include "support/stage.h"
#include "support/test.h"

using namespace palindorvex;

class MainViewTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void givesTheFirstPageTheKeyboard();
};

void MainViewTest::givesTheFirstPageTheKeyboard()
{
    Stage stage;
    stage.container.replace(routeTableProvider, std::make_shared<RouteTable>(appRoutes()));
    stage.open("Main/MainView");
    stage.container.read(startUpProvider)->start();
    QVERIFY(stage.await("phone", 10000));
    QTRY_COMPARE(stage.window().activeFocusItem()->objectName(), "phone");
}

PALINDORVEX_TEST(MainViewTest)
#include "main_view_test.moc"

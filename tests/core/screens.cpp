#include "harness/screens.h"
#include "core/leaving/leaving.h"
#include "core/router/router.h"

using namespace palindorvex;

namespace {

constexpr const char* titles[][3]
    = { { "بوف کور", "صادق هدایت", "داستان" }, { "سووشون", "سیمین دانشور", "داستان" },
          { "کلیدر", "محمود دولت‌آبادی", "داستان" },
          { "تولدی دیگر", "فروغ فرخزاد", "شعر" }, { "صدای پای آب", "سهراب سپهری", "شعر" },
          { "زمستان", "مهدی اخوان ثالث", "شعر" }, { "تاریخ بیهقی", "ابوالفضل بیهقی", "تاریخ" } };

Json books(int count)
{
    boost::json::array list;
    for (int id = 1; id <= count; ++id) {
        const auto& [title, author, shelf] = titles[std::size_t(id - 1) % std::size(titles)];
        list.push_back({ { "id", id }, { "title", title }, { "author", author }, { "shelf", shelf },
            { "is_read", id % 3 == 0 } });
    }
    return list;
}

Fault listOf(int count, int lastPage = 1)
{
    return Fault::answered({ { "status", true }, { "message", "" },
        { "data",
            { { "data", books(count) }, { "links", { { "first", "" }, { "last", "" } } },
                { "meta",
                    { { "current_page", 1 }, { "last_page", lastPage },
                        { "links", boost::json::array() }, { "path", "" }, { "per_page", count },
                        { "total", count * lastPage } } } } } });
}

Fault book()
{
    return Fault::answered({ { "status", true }, { "message", "" }, { "data", books(1).at(0) } });
}

/// Replaces the size of a narrow picture by that of the narrowest window for which the pages are
/// made.
QSize narrowed(QSize size) { return size.width() < 600 ? QSize(380, 800) : size; }

void showList(Stage& stage, QSize size, const Fault& fault, const QVariantMap& properties = {})
{
    stage.signIn();
    stage.service.next("GET /api/v1/books", fault);
    stage.open("Shelf/ListExample", properties, narrowed(size));
}

void showDetail(Stage& stage, QSize size, const Fault& fault)
{
    stage.signIn();
    stage.service.next("GET /api/v1/book", fault);
    stage.open("Shelf/DetailExample", {}, narrowed(size));
}

/// Shows the question that comes when somebody signs out with three messages on their way;
/// `standing` says what has become of the messages.
void showLeaving(Stage& stage, QSize size, Leaving::Standing standing)
{
    const auto sender = stage.container.read(authStateProvider);
    const auto leaving = stage.container.read(leavingProvider);
    const auto now = std::make_shared<Leaving::Standing>(Leaving::Standing { .onTheirWay = 3 });
    leaving->addSender(*sender, [=] { return [=] { return *now; }; });
    leaving->leave(Leaving::SignOut, [] { });
    *now = standing;
    Q_EMIT sender->changed();
    stage.popUp(
        "Core/LeaveDialog", { { "leaving", QVariant::fromValue(leaving.get()) } }, narrowed(size));
}

void showForm(Stage& stage, QSize size)
{
    showDetail(stage, size, book());
    stage.click("edit");
    stage.await("bookName")->setProperty("text", "بوف کور، چاپ تازه");
}

void paintPages(Screens& screens)
{
    const auto paint = [&](const QString& name, auto show) { screens.paint("page-" + name, show); };
    paint("list", [](Stage& stage, QSize size) { showList(stage, size, listOf(7)); });
    paint("list-turned", [](Stage& stage, QSize size) {
        showList(stage, size, listOf(4, 9), { { "isTurned", true } });
    });
    paint("list-loading",
        [](Stage& stage, QSize size) { showList(stage, size, Fault::none().held()); });
    paint("list-empty", [](Stage& stage, QSize size) { showList(stage, size, listOf(0)); });
    paint("list-failed",
        [](Stage& stage, QSize size) { showList(stage, size, Fault::refused(503)); });
    paint("list-not-refreshed", [](Stage& stage, QSize size) {
        showList(stage, size, listOf(7));
        stage.await("book1");
        stage.service.next("GET /api/v1/books", Fault::refused(503));
        stage.press(Qt::Key_F5);
        stage.press(Qt::Key_Down);
    });
    paint("list-not-grown", [](Stage& stage, QSize size) {
        stage.service.next("GET /api/v1/books", listOf(3, 2));
        showList(stage, size, Fault::refused(503));
    });

    paint("detail", [](Stage& stage, QSize size) { showDetail(stage, size, book()); });
    paint("detail-loading",
        [](Stage& stage, QSize size) { showDetail(stage, size, Fault::none().held()); });
    paint("detail-failed",
        [](Stage& stage, QSize size) { showDetail(stage, size, Fault::refused(503)); });
    paint("detail-gone",
        [](Stage& stage, QSize size) { showDetail(stage, size, Fault::refused(404)); });

    paint("form", [](Stage& stage, QSize size) { showForm(stage, size); });
    paint("form-refused", [](Stage& stage, QSize size) {
        stage.service.next("PATCH /api/v1/book", Fault::declined("کتابی با این عنوان از قبل هست."));
        showForm(stage, size);
        stage.click("submit");
    });
    paint("form-unsaved", [](Stage& stage, QSize size) {
        showForm(stage, size);
        stage.click("sheet-close");
    });

    for (const bool isForm : { false, true }) {
        const QString kind = isForm ? "flow-form" : "flow";
        for (int step = 0; step < 3; ++step) {
            paint(kind + "-" + QString::number(step + 1), [=](Stage& stage, QSize size) {
                stage.open("Shelf/FlowExample",
                    { { "current", step }, { "isForm", isForm }, { "isRefused", true } },
                    narrowed(size));
            });
        }
    }
}

}

void palindorvex::paintScreens(Screens& screens)
{
    paintPages(screens);
    screens.paint(
        "leaving", [](Stage& stage, QSize size) { showLeaving(stage, size, { .onTheirWay = 2 }); });
    screens.paint("leaving-failed", [](Stage& stage, QSize size) {
        showLeaving(stage, size, { .onTheirWay = 1, .failed = 1 });
    });
    screens.paint(
        "not-found", [](Stage& stage, QSize size) { stage.open("Core/Error404", {}, size); });
    screens.paint("not-found-signed-in", [](Stage& stage, QSize size) {
        stage.signIn();
        stage.container.replace(routeTableProvider,
            std::make_shared<RouteTable>(RouteTable { .routes = { { .path = "/nowhere" } } }));
        const auto router = stage.container.read(goRouterProvider);
        router->start();
        router->go("/nowhere");
        stage.open("Core/Error404", {}, size);
    });
    screens.paint("error-fallback",
        [](Stage& stage, QSize size) { stage.open("Core/AppErrorFallback", {}, size); });
}

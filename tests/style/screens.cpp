/*
 * Hands Screens a list of named pictures, each with a callback that builds its state on a stage of
 * the given size. A callback opens a gallery page first and only then adds what the page can't
 * show by itself: keyboard focus, toasts, an open list or a hovering mouse.
 */
#include "harness/screens.h"
#include "core/design/toasts.h"

using namespace palindorvex;

namespace {

/// Shows one toast of each kind, for so long that they are painted as if they had just come.
void showToasts(Stage& stage)
{
    const auto toasts = stage.container.read(toastsProvider);
    const auto show = [&](Toasts::Kind kind, const char* message, const char* action = "") {
        toasts->show({ 0, kind, message, std::chrono::hours(9), action, {} });
    };
    show(Toasts::Error, "پیام فرستاده نشد. اتصال اینترنت را بررسی کن و دوباره امتحان کن.");
    show(Toasts::Warning, "دو چت هنوز تأیید نشده‌اند.");
    show(Toasts::Success, "پیام به ۱۲ چت رسید.", "دیدن پیام");
    show(Toasts::Info, "در حال آماده‌سازی فایل…");
}

}

void palindorvex::paintScreens(Screens& screens)
{
    for (const QString page : { "Buttons", "Fields", "Pieces" }) {
        // The page name is captured by copy, because the loop variable ends with its round while
        // the callback may be kept.
        screens.paint(page.toLower(), [page](Stage& stage, QSize size) {
            stage.open("Gallery/" + page, {}, size);
            stage.press(Qt::Key_Tab);
            // Qt Quick Controls show their focus frame for a Tab reason, not for a plain
            // forceActiveFocus().
            stage.find("focused")->forceActiveFocus(Qt::TabFocusReason);
        });
    }
    screens.paint("marks", [](Stage& stage, QSize size) { stage.open("Gallery/Marks", {}, size); });
    for (const QString shown : { "dialog", "confirm", "failed", "sheet", "menu", "drawer" }) {
        screens.paint(shown, [shown](Stage& stage, QSize size) {
            stage.open("Gallery/Overlays", { { "shown", shown } }, size);
        });
    }
    screens.paint("toasts", [](Stage& stage, QSize size) {
        stage.open("Gallery/Overlays", {}, size);
        showToasts(stage);
    });
    screens.paint("combo", [](Stage& stage, QSize size) {
        stage.open("Gallery/Overlays", { { "shown", "combo" } }, size);
        stage.click("combo");
    });
    screens.paint("tooltip", [](Stage& stage, QSize size) {
        stage.open("Gallery/Overlays", { { "shown", "tooltip" } }, size);
        // mouseMove() takes window coordinates, so the point 20, 20 inside the item is mapped to
        // the scene first.
        const auto place = stage.find("tooltip")->mapToScene({ 20, 20 }).toPoint();
        QTest::mouseMove(&stage.window(), place);
        // qWait() keeps the event loop running, so a tooltip that comes after a delay can appear
        // before the callback ends.
        QTest::qWait(900);
    });
}

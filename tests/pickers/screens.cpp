/*
 * Registers pictures of the schedule wheels, the quiet window with and without its time wheels,
 * and the steps of the tour. The functions open their page in the given size and click on to the
 * state wanted.
 */
#include "harness/screens.h"

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("schedule-wheels", [](Stage& stage, QSize size) {
        stage.open("Pickers/ScheduleWheels", { { "hour", "9" }, { "minute", "30" } }, size);
    });
    screens.paint("quiet-window",
        [](Stage& stage, QSize size) { stage.open("PickersGallery/QuietExample", {}, size); });
    screens.paint("quiet-window-time", [](Stage& stage, QSize size) {
        stage.open("PickersGallery/QuietExample", {}, size);
        stage.click("news-quiet-start");
    });
    // Step 0 becomes "feature-tour-1" without a click, step 2 becomes "feature-tour-3" after two.
    for (const int step : { 0, 1, 2 }) {
        screens.paint(
            "feature-tour-" + QString::number(step + 1), [step](Stage& stage, QSize size) {
                stage.open("PickersGallery/TourExample", {}, size);
                stage.settle();
                for (int i = 0; i < step; ++i)
                    stage.click("autosend-intro-next");
            });
    }
}

#include "support/screens.h"

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("not-found",
        [](Stage& stage, QSize size) { stage.open("Core/Error404", {}, size); });
}

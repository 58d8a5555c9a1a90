/*
 * Paints the unlink dialog at the size that Screens hands over.
 */
#include "harness/screens.h"
#include "platform/unlink_dialog.h"

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("unlink", [](Stage& stage, QSize size) { askToUnlink(stage, size); });
}

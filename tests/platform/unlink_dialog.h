#pragma once

#include "harness/stage.h"

namespace palindorvex {

/// Opens the dialog that asks whether a messenger shall be unlinked.
inline QObject* askToUnlink(Stage& stage, QSize size = { 1280, 720 })
{
    return stage.popUp("Platform/PlatformUnlinkDialog",
        { { "title", "قطع اتصال تلگرام" },
            { "message",
                "ربات از پالیندورکس جدا می‌شود و ارسال به ۴۶ چت آن متوقف می‌شود. چت‌ها در خود تلگرام می‌مانند." } },
        size);
}

}

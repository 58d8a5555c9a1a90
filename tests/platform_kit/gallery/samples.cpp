#include "samples.h"

namespace palindorvex::kit_gallery {

QList<platform_kit::GuideRow> Samples::steps()
{
    return platform_kit::guideRows({
        { .type = "step",
            .text = "کانال را در سروش‌پلاس باز کنید.",
            .number = 1 },
        { .type = "step", .text = "ربات @palindorvex_bot را مدیر کانال کنید.", .number = 2 },
        { .type = "copy_field", .label = "شناسه‌ی ربات", .value = "@palindorvex_bot" },
        { .type = "info_box",
            .text
            = "ربات تنها پیام‌های همین کانال را می‌بیند." },
    });
}

}

/*
 * Builds two fixed lists of platform::Guide and wraps each in a QVariant, the form in which a Qt
 * property takes a value. Both functions are inline, so several sources can include them without
 * clashing definitions. A call builds a fresh list and shares no state with the next.
 */
#pragma once

#include "features/platform_data/guide.h"

#include <QVariant>

namespace palindorvex::messengers {

/// A guide to connecting a bot, in three steps.
inline QVariant botGuides()
{
    // Designated initializers must keep the order in which the struct declares its members, and a
    // member left out keeps its default. The guides differ on purpose in what they leave out: the
    // second has a subtitle but no title, so a SetupFlow falls back to its label as the heading.
    return QVariant::fromValue(QList<platform::Guide> {
        { .label = "BotFather",
            .title = "ربات پدر را باز کنید",
            .content
            = { { .type = "body_text",
                    .text
                    = "ربات‌ها در سروش‌پلاس با ربات MrBot ساخته می‌شوند." },
                { .type = "step", .text = "در جستجو @mrbot را پیدا کنید و باز کنید.", .number = 1 },
                { .type = "step", .text = "دستور /newbot را بفرستید.", .number = 2 },
                { .type = "copy_field", .label = "دستور ساخت ربات", .value = "/newbot" } } },
        { .label = "ساخت ربات",
            .subtitle = "نام و شناسه را خودتان انتخاب می‌کنید.",
            .content = { { .type = "step", .text = "یک نام برای ربات بنویسید.", .number = 1 },
                { .type = "warning_box", .text = "شناسه باید با bot تمام شود." } } },
        { .label = "اتصال",
            .title = "توکن را وارد کنید",
            .content = { { .type = "security_box",
                .text
                = "توکن رمزنگاری‌شده نگه داشته می‌شود و به کسی نشان داده نمی‌شود." } } },
    });
}

/// A guide with one block of each type.
inline QVariant everyBlock()
{
    // A single guide, so that all the blocks stand in one step. The info_box's label must occur
    // letter for letter in its text, because guideRows links these words to the url; if only one
    // of the two changes, the tip stays plain text.
    return QVariant::fromValue(QList<platform::Guide> { { .label = "همه",
        .content
        = { { .type = "body_text",
                .text
                = "برای اتصال، ربات خود را به کانال اضافه کنید و آن را مدیر کنید تا بتواند پیام بفرستد." },
            { .type = "step", .text = "کانال را باز کنید.", .number = 1 },
            { .type = "step",
                .text
                = "روی نام کانال بزنید و از فهرست، «مدیران» را انتخاب کنید؛ سپس ربات را با شناسه‌ی @naroon_bot پیدا کنید و به آن اجازه‌ی ارسال پیام بدهید.",
                .number = 2 },
            { .type = "path_box",
                .text = "تنظیمات کانال ← مدیران ← افزودن مدیر ← @naroon_bot ← ذخیره" },
            { .type = "copy_field", .label = "دستور ساخت ربات", .value = "/newbot" },
            { .type = "link_button", .label = "باز کردن ربات", .url = "https://example.com/mrbot" },
            { .type = "info_box",
                .text
                = "ربات ندارید؟ می‌توانید با روبیکا (ربات) هم همین کار را بکنید.",
                .label = "روبیکا (ربات)",
                .url = "rubika" },
            { .type = "warning_box",
                .text
                = "بدون دسترسی مدیر، پیام‌ها فرستاده نمی‌شوند." },
            { .type = "security_box",
                .text = "توکن رمزنگاری‌شده نگه داشته می‌شود." },
            { .type = "note_box", .text = "بعد از هر تغییر، اتصال را دوباره بررسی کنید." } } } });
}

}

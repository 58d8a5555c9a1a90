/*
 * Builds the checklist that leads a new user to the first message. steps() gives the fixed texts
 * and routes, remainingSteps() tells from the block how far the user is, and setupRow() joins the
 * two: it marks each step as done, due or waiting, and sums up the progress for the card. The
 * steps are strictly in order, so a single number of done steps describes the whole state.
 */
#include "features/home/cards/setup_checklist.h"

#include "config/store_config.h"
#include "core/text/digits.h"
#include "core/text/isolation.h"
#include "core/text/text.h"

namespace palindorvex::home {

namespace {

// Must equal the number of entries in steps() and the highest result of remainingSteps(), or the
// due step and the share go wrong.
constexpr int stepCount = 3;

QList<SetupStep> steps()
{
    // Where the store's configuration hides Telegram, the text must not name it either.
    const auto messengers = StoreConfig::hidesPlatform("telegram")
        ? text(
              "بله، ایتا، روبیکا یا هر پیام‌رسانی که داری رو به پالیندورکس وصل کن.",
              "Connect Bale, Eitaa, Rubika or any messenger you use.")
        : text(
              "تلگرام، بله، ایتا، روبیکا یا هر پیام‌رسانی که داری رو به پالیندورکس وصل کن.",
              "Connect Telegram, Bale, Eitaa, Rubika or any messenger you use.");
    return {
        { .title = text("یه پیام‌رسان وصل کن", "Connect a messenger"),
            .body = messengers,
            .action = text("اتصال پیام‌رسان", "Connect a messenger"),
            .icon = "link",
            .route = "platforms" },
        { .title = text("کانال، گروه یا مخاطب اضافه کن", "Add a channel, group or contact"),
            .body = text(
                "مشخص کن پیام‌هات به کدوم کانال‌ها، گروه‌ها یا افراد برسه.",
                "Choose where your messages should go."),
            .action = text("افزودن مقصد", "Add destinations"),
            .icon = "group_add_rounded",
            .route = "platforms" },
        { .title = text("اولین پیامت رو بفرست", "Send your first message"),
            .body = text(
                "یه بار بنویس و به همه‌ی مقصدها بفرست؛ همین حالا یا هر وقت که خودت تعیین کنی.",
                "Write once and send to every destination — now or at a time you pick."),
            .action = text("نوشتن پیام", "Write a message"),
            .icon = "edit",
            .route = "send" },
    };
}

}

int remainingSteps(const SetupBlock& block)
{
    // A later step counts only once the earlier ones are done.
    if (!block.platformConnected)
        return 3;
    if (!block.hasChats)
        return 2;
    return block.hasMessages ? 0 : 1;
}

SetupRow setupRow(const SetupBlock& block, const QString& card, CardLists& lists)
{
    // With a messenger connected but no chats, 2 steps remain and 1 is done: place 0 is done,
    // place 1 is due and place 2 waits. When all 3 are done, no place equals `done`, so no step is
    // due.
    const int done = stepCount - remainingSteps(block);
    auto rows = steps();
    for (int place = 0; place < rows.size(); ++place) {
        auto& step = rows[place];
        step.number = localizedDigits(place + 1);
        step.key = step.number;
        step.isDone = place < done;
        step.isDue = place == done;
        step.isLast = place == stepCount - 1;
        // The due step keeps an empty state, and its spoken text ends with the title.
        if (!step.isDue)
            step.state = step.isDone ? text("انجام شد", "Done")
                                     : text("بعد از قدم قبلی فعال می‌شه",
                                           "Unlocks after the previous step");
        step.spoken = step.number + ". " + step.title + (step.isDue ? "" : "، " + step.state);
    }
    const auto doneDigits = localizedDigits(done);
    const auto allDigits = localizedDigits(stepCount);
    // The cast keeps the division from being one of integers, which would give 0 until the last
    // step. The ratio is isolated so that "1/3" keeps its order inside right-to-left text.
    return { double(done) / stepCount, isolateLtr(doneDigits + "/" + allDigits),
        text("%1 از %2 انجام شده", "%1 of %2 done").arg(doneDigits, allDigits),
        lists.fill(card, rows) };
}

}

#include "support/screens.h"
#include "features/message/data/message.h"

using namespace palindorvex;
using namespace palindorvex::message;

namespace {

Message changedMessage()
{
    return {
        .id = 5,
        .status = "auto",
        .removal = {
            { "telegram", { .deleted = 12 } },
            { "bale",
                { .deleted = 4,
                    .failed = 2,
                    .failures = { { "کانال نارون", "ربات دیگر مدیر این کانال نیست." },
                        { "باشگاه کتاب‌خوانی نارون – ساری", "پیام پیش‌تر پاک شده بود." } } } },
            { "eitaa", { .unsupported = 1, .failures = { { "", "این پیام‌رسان حذف پیام را پشتیبانی نمی‌کند." } } } },
        },
        .edit = {
            { "telegram", { .edited = 12 } },
            { "bale", { .edited = 4, .failed = 1, .failures = { { "کانال نارون", "مهلت ویرایش گذشته است." } } } },
            { "whatsapp", { .unsupported = 3 } },
        },
    };
}

}

void palindorvex::paintScreens(Screens& screens)
{
    for (const QString dialog :
        { "RemoveMessageDialog", "RemovalOutcomeSheet", "EditOutcomeSheet" }) {
        screens.paint(dialog, [&](Stage& stage, QSize size) {
            stage.signIn();
            stage.popUp("Message/" + dialog,
                { { "subject", QVariant::fromValue(changedMessage()) } }, size);
        });
    }
}

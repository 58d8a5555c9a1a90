#include "features/message/data/message.h"
#include "features/message_components/poll/poll_draft.h"
#include "support/screens.h"

using namespace palindorvex;
using namespace palindorvex::message_components;

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("pieces", [](Stage& stage, QSize size) {
        const QList<message::Message> messages { { .id = 5,
            .platformStatus = { { .name = "bale", .status = message::Delivery::Running } } } };
        stage.open("MessageComponentsGallery/Pieces",
            { { "messages", QVariant::fromValue(messages) }, { "kind", "news" } }, size);
    });
    screens.paint("poll-new", [](Stage& stage, QSize size) {
        stage.popUp("MessageComponents/PollSheet", {}, size);
    });
    screens.paint("poll-edit", [](Stage& stage, QSize size) {
        const PollDraft poll { "کدام کتاب را برای باشگاه کتاب‌خوانی دی‌ماه انتخاب کنیم؟",
            { "بوف کور", "سووشون", "کلیدر", "شازده احتجاب", "سووشون",
                "یک گزینهٔ بلند که تا نزدیک مرز صد نویسه می‌رسد و باید شمارنده‌اش را کنار خودش نشان بدهد تمام",
                "ماهی سیاه کوچولو" },
            true };
        stage.popUp("MessageComponents/PollSheet",
            { { "initial", QVariant::fromValue(poll) },
                { "supported", QStringList { "telegram", "rubika", "splus" } },
                { "unsupported", QStringList { "bale", "eitaa" } } },
            size);
    });
    screens.paint("tmp-typed", [](Stage& stage, QSize size) {
        stage.popUp("MessageComponents/PollSheet", {}, size);
        stage.click("poll-option-0");
        stage.type("یک گزینهٔ بلند که تا نزدیک مرز صد نویسه می‌رسد و باید شمارنده‌اش را کنار خودش نشان بدهد تمام");
        stage.click("poll-option-1");
        stage.type("A long option in Latin letters that goes on and on until it reaches the very end of it all");
        stage.click("poll-option-0");
    });
    screens.paint("reschedule", [](Stage& stage, QSize size) {
        stage.signIn();
        const message::Message scheduled { .id = 5,
            .sendAt = QDateTime(QDate::currentDate().addDays(1), QTime(9, 30)) };
        stage.popUp("MessageComponents/RescheduleSheet",
            { { "subject", QVariant::fromValue(scheduled) } }, size);
    });
}

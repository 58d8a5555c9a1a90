/*
 * Gives the painter a name and a function for each picture of the message components. A function
 * receives a stage and a size, prepares the state it needs, then opens a gallery page or pops up a
 * sheet at that size. Where a picture shows the result of a failed request, the fault is queued on
 * the service before the action that sends the request.
 */
#include "support/screens.h"
#include "features/message/presentation/message_controller.h"
#include "features/message_components/poll/poll_draft.h"

using namespace palindorvex;
using namespace palindorvex::message_components;

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("pieces", [](Stage& stage, QSize size) {
        // The messages property needs a QVariant, so the typed list is wrapped below. Fields that
        // are not named here keep their defaults.
        const QList<message::Message> messages { { .id = 5,
            .platformStatus = { { .name = "bale", .status = message::Delivery::Running } } } };
        stage.open("MessageComponentsGallery/Pieces",
            { { "messages", QVariant::fromValue(messages) }, { "kind", "news" } }, size);
    });
    screens.paint("poll-new",
        [](Stage& stage, QSize size) { stage.popUp("MessageComponents/PollSheet", {}, size); });
    screens.paint("poll-edit", [](Stage& stage, QSize size) {
        // A filled draft with awkward content: a long question, one option that occurs twice, and
        // an option whose own text says that it comes close to a hundred characters and should
        // show its counter.
        const PollDraft poll {
            "کدام کتاب را برای باشگاه کتاب‌خوانی دی‌ماه انتخاب کنیم؟ هر کتابی که بیشترین رأی را بیاورد از شنبه می‌خوانیم، هر هفته دو فصل، و پنج‌شنبه‌ها ساعت هشت شب همین‌جا درباره‌اش حرف می‌زنیم؛ نویسنده را هم دعوت می‌کنیم.",
            { "بوف کور", "سووشون", "کلیدر", "شازده احتجاب", "سووشون",
                "یک گزینهٔ بلند که تا نزدیک مرز صد نویسه می‌رسد و باید شمارنده‌اش را کنار خودش نشان بدهد تمام",
                "ماهی سیاه کوچولو" },
            true
        };
        stage.popUp("MessageComponents/PollSheet",
            { { "initial", QVariant::fromValue(poll) },
                { "supported", QStringList { "telegram", "rubika", "splus" } },
                { "unsupported", QStringList { "bale", "eitaa" } } },
            size);
    });
    screens.paint("interrupted", [](Stage& stage, QSize size) {
        stage.signIn();
        const auto messages = stage.container.read(message::messageControllerProvider);
        // The id 5 ties the steps together: the kept message, the path of the retry and extraIds
        // must all name the same message.
        const message::Message failed { .id = 5,
            .platformStatus = { { .name = "bale", .status = message::Delivery::Failed } } };
        messages->showKept({ failed });
        // Queued before retry(5), or the request would get an ordinary answer. The retry is
        // awaited so that its outcome is known before the page opens.
        stage.service.next("POST /api/v1/messages/5/retry", Fault::answerLost());
        await(messages->retry(5));
        stage.open("MessageComponentsGallery/Pieces", { { "extraIds", QVariantList { 5 } } }, size);
    });
    screens.paint("reschedule", [](Stage& stage, QSize size) {
        stage.signIn();
        // Tomorrow is counted from the current date, so the planned time lies ahead on whatever
        // day the picture is painted.
        const message::Message scheduled { .id = 5,
            .sendAt = QDateTime(QDate::currentDate().addDays(1), QTime(9, 30)) };
        stage.popUp("MessageComponents/RescheduleSheet",
            { { "subject", QVariant::fromValue(scheduled) } }, size);
    });
    screens.paint("reschedule-refused", [](Stage& stage, QSize size) {
        stage.signIn();
        const message::Message scheduled { .id = 5,
            .sendAt = QDateTime(QDate::currentDate().addDays(1), QTime(9, 30)) };
        stage.popUp("MessageComponents/RescheduleSheet",
            { { "subject", QVariant::fromValue(scheduled) } }, size);
        // The refusal has to be in place before the click on save, which sends the request. A time
        // is picked first, then saved, and the sheet stays the subject of the picture.
        stage.service.next("POST /api/v1/messages/5/reschedule",
            Fault::declined(
                "این پیام در حال ارسال است و زمانش عوض نمی‌شود."));
        stage.click("send-time-0");
        stage.click("reschedule-save");
    });
    screens.paint("sheet-shell", [](Stage& stage, QSize size) {
        stage.popUp("MessageComponentsGallery/ShellExample", {}, size);
    });
}

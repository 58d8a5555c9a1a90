#include "harness/screens.h"
#include "core/system/native_services.h"
#include "engine/plugins.h"
#include "features/message/poll/poll_draft.h"
#include "features/message/sending/message_controller.h"
#include "service/data/files.h"
#include "service/data/pictures.h"

using namespace palindorvex;
using namespace palindorvex::message;

namespace {

Message changedMessage()
{
    return {
        .id = 5,
        .content = "**تخفیف آخر هفته**: همه‌ی کتاب‌های کودک و نوجوان تا جمعه شب ۳۰٪ ارزان‌تر، حضوری و اینترنتی",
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

/// Plays sounds and videos with the system's own players.
void usePlayers(Container& container)
{
    engine::Services services;
    engine::PluginRegistrar registrar(services);
    plugins::registerAudioPlayback(&registrar);
    plugins::registerVideoPlayback(&registrar);
    container.replace(audioPlaybackProvider, services.get<engine::AudioPlayback>());
    container.replace(videoPlaybackProvider, services.get<engine::VideoPlayback>());
}

void openFile(Stage& stage, const Message& message, QSize size)
{
    const auto messages = std::make_shared<MessageController>(stage.container);
    messages->setData(message);
    const auto* page = stage.open(
        "MessageGallery/FilePage", { { "messages", QVariant::fromValue(messages.get()) } }, size);
    // Keeps the messages for as long as the page lives.
    QObject::connect(page, &QObject::destroyed, [messages] { });
}

void paintFiles(Screens& screens)
{
    const QList<std::pair<QString, QByteArray>> files { { "photo", service::photo(4) },
        { "sticker", service::photo(2) }, { "video", service::film(4) },
        { "voice", service::melody(4) }, { "document", service::leaflet() } };
    for (const auto& [type, bytes] : files) {
        screens.paint("file-" + type, [&](Stage& stage, QSize size) {
            stage.signIn();
            usePlayers(stage.container);
            openFile(stage, { .id = 5, .file = bytes, .type = type }, size);
            if (type == "video" || type == "voice") {
                stage.await("clip-toggle");
                stage.click("clip-toggle");
                QTest::qWait(600);
                stage.click("clip-toggle");
                // Each run paints the clip at the same position.
                stage.click("clip-position");
            }
        });
    }
    screens.paint("file-photo-large", [](Stage& stage, QSize size) {
        stage.signIn();
        openFile(stage, { .id = 5, .file = service::photo(4), .type = "photo" }, size);
        stage.click("file-picture");
    });
    screens.paint("file-absent", [](Stage& stage, QSize size) {
        stage.signIn();
        openFile(stage, { .id = 5, .path = "messages/a.jpg", .type = "photo" }, size);
    });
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
    screens.paint("pieces", [](Stage& stage, QSize size) {
        const QList<Message> messages { { .id = 5,
            .platformStatus = { { .name = "bale", .status = Delivery::Running } } } };
        stage.open("MessageGallery/Pieces",
            { { "messages", QVariant::fromValue(messages) }, { "kind", "news" } }, size);
    });
    screens.paint(
        "poll-new", [](Stage& stage, QSize size) { stage.popUp("Message/PollSheet", {}, size); });
    screens.paint("poll-edit", [](Stage& stage, QSize size) {
        const PollDraft poll {
            "کدام کتاب را برای باشگاه کتاب‌خوانی دی‌ماه انتخاب کنیم؟ هر کتابی که بیشترین رأی را بیاورد از شنبه می‌خوانیم، هر هفته دو فصل، و پنج‌شنبه‌ها ساعت هشت شب همین‌جا درباره‌اش حرف می‌زنیم؛ نویسنده را هم دعوت می‌کنیم.",
            { "بوف کور", "سووشون", "کلیدر", "شازده احتجاب", "سووشون",
                "یک گزینهٔ بلند که تا نزدیک مرز صد نویسه می‌رسد و باید شمارنده‌اش را کنار خودش نشان بدهد تمام",
                "ماهی سیاه کوچولو" },
            true
        };
        stage.popUp("Message/PollSheet",
            { { "initial", QVariant::fromValue(poll) },
                { "supported", QStringList { "telegram", "rubika", "splus" } },
                { "unsupported", QStringList { "bale", "eitaa" } } },
            size);
    });
    screens.paint("interrupted", [](Stage& stage, QSize size) {
        stage.signIn();
        const Message failed { .id = 5,
            .platformStatus = { { .name = "bale", .status = Delivery::Failed } } };
        stage.service.next("POST /api/v1/messages/5/retry", Fault::answerLost());
        await(stage.container.read(sentMessagesProvider)->retry(failed));
        stage.open("MessageGallery/Pieces", { { "extraIds", QVariantList { 5 } } }, size);
    });
    screens.paint("reschedule", [](Stage& stage, QSize size) {
        stage.signIn();
        const Message scheduled { .id = 5,
            .sendAt = QDateTime(QDate::currentDate().addDays(1), QTime(9, 30)) };
        stage.popUp(
            "Message/RescheduleSheet", { { "subject", QVariant::fromValue(scheduled) } }, size);
    });
    screens.paint("reschedule-refused", [](Stage& stage, QSize size) {
        stage.signIn();
        const Message scheduled { .id = 5,
            .sendAt = QDateTime(QDate::currentDate().addDays(1), QTime(9, 30)) };
        stage.popUp(
            "Message/RescheduleSheet", { { "subject", QVariant::fromValue(scheduled) } }, size);
        stage.service.next("POST /api/v1/messages/5/reschedule",
            Fault::declined(
                "این پیام در حال ارسال است و زمانش عوض نمی‌شود."));
        stage.click("send-time-0");
        stage.click("reschedule-save");
    });
    screens.paint("sheet-shell",
        [](Stage& stage, QSize size) { stage.popUp("MessageGallery/ShellExample", {}, size); });
    paintFiles(screens);
}

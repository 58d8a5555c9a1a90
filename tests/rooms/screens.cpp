#include "harness/screens.h"

#include "core/system/native_services.h"
#include "engine/plugins.h"
#include "features/rooms/conversation/room_controller.h"
#include "prepared_recorder.h"
#include "rooms/contents.h"
#include "rooms/texts.h"

#include <QBuffer>

using namespace palindorvex;
using namespace palindorvex::rooms;

namespace {

/// The page of a room, open in the window.
struct RoomPage {
    RoomPage(Stage& stage, QSize size, int id = 2)
        : stage(stage)
    {
        stage.signIn();
        stage.container.replace<engine::AudioRecording>(
            audioRecordingProvider, std::make_shared<PreparedRecording>());
        page = stage.open("Rooms/RoomScreen", { { "roomId", id } }, size)
                   ->property("room")
                   .value<RoomController*>();
        std::ignore = QTest::qWaitFor(
            [&] { return page->messages()->askedAt() || !page->loading().isRunning; });
        stage.settle(400);
    }

    RoomComposer& composer() { return *page->composer(); }
    void send(const QString& text)
    {
        composer().editor()->insertAtCursor(text);
        composer().send();
    }

    Stage& stage;
    RoomController* page;
};

compose::Attachments::File cover(const char* color)
{
    QImage cover(400, 400, QImage::Format_RGB32);
    cover.fill(QColor(color));
    QByteArray bytes;
    QBuffer buffer(&bytes);
    cover.save(&buffer, "PNG");
    return { bytes, "cover.png" };
}

/// Has sounds and videos played by the program's own players, and not by those of the tests.
void usePlayers(Stage& stage)
{
    engine::Services services;
    engine::PluginRegistrar registrar(services);
    plugins::registerAudioPlayback(&registrar);
    plugins::registerVideoPlayback(&registrar);
    stage.container.replace<engine::AudioPlayback>(
        audioPlaybackProvider, services.get<engine::AudioPlayback>());
    stage.container.replace<engine::VideoPlayback>(
        videoPlaybackProvider, services.get<engine::VideoPlayback>());
}

/// Paints each kind of content that a bubble can have.
void paintContents(Screens& screens)
{
    using Fill = std::function<void(Contents&)>;
    const auto paint = [&](const QString& name, int height, const Fill& fill,
                           const std::function<void(Stage&)>& then = {}) {
        screens.paint("contents-" + name, [=](Stage& stage, QSize size) {
            usePlayers(stage);
            Contents contents(stage);
            fill(contents);
            contents.serve();
            RoomPage page(stage, { size.width(), height });
            if (then)
                then(stage);
        });
    };
    const auto press = [](Stage& stage, const QString& name) {
        stage.click(name);
        QTest::qWait(1500);
    };
    paint(
        "playing", 720,
        [](Contents& contents) {
            contents.add("gif", "c.avi");
            contents.add("document", "list.pdf");
            contents.add("voice", "b.wav");
        },
        [=](Stage& stage) {
            press(stage, "file-902");
            press(stage, "play-903");
        });
    paint(
        "photo-viewer", 720, [](Contents& contents) { contents.add("photo", "a.png"); },
        [=](Stage& stage) { press(stage, "photo-901"); });
    paint(
        "video-viewer", 720, [](Contents& contents) { contents.add("video", "a.avi"); },
        [=](Stage& stage) {
            press(stage, "video-901");
            press(stage, "video-901");
        });
    const Json caption { { "content", "سه جلد تازه رسید." } };
    paint("pictures", 2000, [=](Contents& contents) {
        contents.add("photo", "a.png");
        contents.add("photo", "b.png", caption.get_object());
        contents.add("gif", "c.png");
        contents.add("sticker", "d.webp");
    });
    paint("albums", 2000, [](Contents& contents) {
        contents.addAlbum({ "a.png", "b.png" });
        contents.addAlbum({ "a.png", "b.avi", "c.png" }, { "photo", "video", "photo" });
        contents.addAlbum({ "a.png", "list.pdf", "c.wav", "d.png", "e.png" },
            { "photo", "document", "voice", "photo", "photo" });
        contents.addAlbum({ "1.png", "2.png", "3.png", "4.png", "5.png", "6.png", "7.png", "8.png",
            "9.png", "10.png" });
    });
    paint("files", 1000, [](Contents& contents) {
        contents.add("video", "a.avi");
        contents.add("voice", "b.wav");
        contents.add("audio", "podcast-episode-number-twelve.wav");
        contents.add("document", "list.pdf");
    });
    paint("words", 1800, [](Contents& contents) {
        const auto say = [&](const char* text, boost::json::object more = {}) {
            more["content"] = text;
            contents.add("text", {}, std::move(more));
        };
        const auto tomorrow
            = toJsonString(QDateTime::currentDateTime().addDays(1).toString(Qt::ISODate));
        say("🌷");
        say("Open today until nine");
        say("@naroonbook از امروز هم پاسخ می‌دهد و سفارش می‌گیرد.");
        say("برنامهٔ هفته در https://naroon.example/week است.");
        say("**حراج** تا _جمعه_\nhttps://naroon.example/sale",
            { { "reply_message", { { "id", 5 }, { "deleted", true } } } });
        say("بله، هر روز.",
            { { "reply_message",
                { { "id", 901 }, { "type", "photo" }, { "content", "" },
                    { "file_url", toJsonString(contents.address("a.png")) } } } });
        say("فردا می‌رسد.", { { "can_cancel", true }, { "send_at", tomorrow } });
        say("دیگر لازم نیست.", { { "is_cancelled", true } });
        say("پاک شد.",
            { { "removed_at", tomorrow }, { "removal_requested", true },
                { "removal", { { "telegram", { { "deleted", 1 }, { "failed", 1 } } } } } });
        say("عوض شد.",
            { { "edited_at", tomorrow },
                { "edit", { { "telegram", { { "edited", 1 }, { "failed", 2 } } } } },
                { "platform_status",
                    { { { "name", "telegram" }, { "status", "failed" } },
                        { { "name", "bale" }, { "status", "success" } },
                        { { "name", "eitaa" }, { "status", "skipped" } } } } });
    });
    for (const int part : { 0, 1 }) {
        paint("texts-" + QString::number(part + 1), 2700, [=](Contents& contents) {
            for (const auto& text : texts.mid(20 * part, 20))
                contents.add("text", {}, { { "content", toJsonString(text) } });
        });
    }
    paint(
        "album-open", 2000,
        [](Contents& contents) {
            contents.addAlbum({ "a.png", "b.png", "c.png", "d.png", "e.png", "list.pdf", "g.png" },
                { "photo", "photo", "photo", "photo", "photo", "document", "photo" });
        },
        [=](Stage& stage) { press(stage, "album-more"); });
    paint("cards", 1100, [](Contents& contents) {
        contents.add("location", {},
            { { "content", "37.28077, 49.58320" },
                { "path", "کتاب‌سرای نارون، شعبهٔ رشت" } });
        contents.add("contact", {}, { { "content", "09121234567" }, { "path", "پشتیبانی نارون" } });
        contents.add("poll", {},
            { { "poll",
                { { "question", "چه روزهایی به فروشگاه سر می‌زنید؟" },
                    { "options",
                        { "شنبه تا چهارشنبه", "پنج‌شنبه", "جمعه‌شب‌ها" } },
                    { "multiple", true } } } });
        contents.add("hologram");
    });
    paint("gone", 1500, [](Contents& contents) {
        const Json old { { "created_at", "2026-11-02T10:00:00+03:30" } };
        contents.add("photo", "a.png", old.get_object());
        contents.add("video", "a.avi", old.get_object());
        contents.add("voice", "b.wav", old.get_object());
        contents.add("document", "list.pdf", old.get_object());
        contents.add("photo", "missing.jpg");
        contents.add("video", "missing.mp4");
        contents.add("document", "missing.pdf");
    });
}

/// Paints the menu of the newest message, and the sheets that its actions open.
void paintMenus(Screens& screens)
{
    const auto paint = [&](const QString& name, const QString& text, const QString& action = {},
                           const std::function<void(Stage&)>& then = {}) {
        screens.paint("menu" + name, [=](Stage& stage, QSize size) {
            const bool isPlanned = action == "cancel";
            stage.service.failDeliveries("telegram", "ربات از کانال حذف شده است.");
            RoomPage page(stage, size.width() < 600 ? QSize(380, 800) : size);
            message::SendTimeChoice time;
            page.composer().offerTime(&time);
            if (isPlanned)
                page.composer().schedule(&time);
            page.send(text);
            const auto newest
                = [&] { return page.page->messages()->list()->rows().value(0).message; };
            std::ignore = QTest::qWaitFor(
                [&] { return newest().hasRetryableDelivery() || newest().canCancel; }, 15'000);
            stage.settle(400);
            stage.await("message-" + QString::number(newest().id))->forceActiveFocus();
            stage.press(Qt::Key_F10, Qt::ShiftModifier);
            stage.await("message-show");
            stage.settle(400);
            if (!action.isEmpty())
                stage.click("message-" + action);
            stage.settle(500);
            if (then)
                then(stage);
            stage.settle(400);
        });
    };
    const QString words
        = "تا پایان هفته، ارسال همهٔ سفارش‌ها **رایگان** است.";
    paint("", words);
    paint("-tall",
        QString("یک سطر از فهرست بلند کتاب‌ها\n").repeated(20).trimmed());
    paint("-edit", words, "edit", [](Stage& stage) {
        stage.press(Qt::Key_End, Qt::ControlModifier);
        stage.type(QString(4100, 'a'));
    });
    paint("-cancel", words, "cancel");
}

/// Opens the list of rooms, with `more` rooms added to those of the stand-in.
void openList(Stage& stage, QSize size, int more = 0)
{
    stage.signIn();
    const auto rooms = stage.container.read(chatRoomsProvider);
    await(rooms->load());
    const QStringList titles { "اطلاع‌رسانی فروش",
        "باشگاه خوانندگان کتاب‌های کودک و نوجوان", "Sales team",
        "تازه‌ها", "پشتیبانی" };
    for (int room = 0; room < more; ++room)
        await(rooms->create(
            { titles[room % titles.size()], rooms->rooms().first().chatIds.mid(room, 1 + room) }));
    stage.open("Rooms/RoomsScreen", {}, size);
    stage.await("room-1");
    stage.settle(400);
}

}

void palindorvex::paintScreens(Screens& screens)
{
    paintContents(screens);
    paintMenus(screens);
    const auto narrow = [](QSize size) { return size.width() < 600 ? QSize(380, 800) : size; };
    screens.paint("list", [=](Stage& stage, QSize size) { openList(stage, narrow(size), 5); });
    screens.paint("list-middle", [](Stage& stage, QSize size) {
        openList(stage, size.width() < 600 ? QSize(900, 700) : QSize(1600, 900));
    });
    screens.paint("list-empty", [=](Stage& stage, QSize size) {
        stage.signIn("09120000000");
        stage.open("Rooms/RoomsScreen", {}, narrow(size));
        stage.settle(400);
    });
    screens.paint("list-loading", [=](Stage& stage, QSize size) {
        stage.signIn();
        stage.service.next("GET /api/v1/chat-rooms", Fault::none().held());
        stage.open("Rooms/RoomsScreen", {}, narrow(size));
        stage.settle(400);
    });
    screens.paint("list-failed", [=](Stage& stage, QSize size) {
        stage.signIn();
        stage.service.next("GET /api/v1/chat-rooms", Fault::refused(500), StandIn::always);
        stage.open("Rooms/RoomsScreen", {}, narrow(size));
        stage.settle(400);
    });
    screens.paint("list-delete", [=](Stage& stage, QSize size) {
        openList(stage, narrow(size));
        stage.click("room-options-2");
        stage.click("room-delete");
        stage.settle(400);
    });
    screens.paint("room-new", [=](Stage& stage, QSize size) {
        openList(stage, narrow(size));
        stage.click("room-new");
        stage.settle(400);
    });
    screens.paint("room-edit", [=](Stage& stage, QSize size) {
        stage.service.setCondition("bale", "unconfigured");
        openList(stage, QSize(narrow(size).width(), 1300));
        stage.click("room-options-1");
        stage.click("room-edit");
        stage.settle(500);
    });
    // Only a wide window has room for the details. In a narrow one,
    // the same press opens the room's form.
    screens.paint("details", [](Stage& stage, QSize) {
        RoomPage page(stage, { 1280, 720 }, 1);
        stage.click("room-identity");
        stage.settle(400);
    });
    screens.paint("fare", [=](Stage& stage, QSize size) {
        stage.service.failDeliveries("telegram", "ربات از کانال حذف شده است.");
        RoomPage page(stage, narrow(size));
        page.send("تا پایان هفته، ارسال رایگان است.");
        std::ignore = QTest::qWaitFor(
            [&] {
                return page.page->messages()
                    ->list()
                    ->rows()
                    .value(0)
                    .message.hasRetryableDelivery();
            },
            15'000);
        page.composer().editor()->insertAtCursor("نیمه‌کاره");
        stage.settle(400);
        const auto id = page.page->messages()->list()->rows().value(0).id();
        const auto* bubble = stage.await("message-" + QString::number(id));
        // Telegram's chip is the first one below the bubble.
        const auto corner = bubble->mapToScene({ bubble->width(), bubble->height() });
        QTest::mouseClick(
            &stage.window(), Qt::LeftButton, {}, (corner + QPointF(-18, 13)).toPoint());
        stage.settle(400);
    });
    screens.paint("conversation", [](Stage& stage, QSize size) { RoomPage page(stage, size, 1); });
    screens.paint("older", [](Stage& stage, QSize size) {
        RoomPage page(stage, size, 1);
        auto* list = stage.await("conversation");
        list->setProperty("contentY", list->property("contentY").toReal() - 2600);
        stage.settle(400);
    });
    screens.paint("stale", [](Stage& stage, QSize size) {
        RoomPage page(stage, size);
        stage.service.next("GET /api/v1/messages", Fault::refused(500), StandIn::always);
        page.page->refresh();
        stage.settle(400);
    });
    screens.paint("empty", [](Stage& stage, QSize size) { RoomPage page(stage, size, 3); });
    screens.paint("loading", [](Stage& stage, QSize size) {
        stage.service.next("GET /api/v1/chat-rooms/2", Fault::none().held());
        RoomPage page(stage, size);
    });
    screens.paint("gone", [](Stage& stage, QSize size) { RoomPage page(stage, size, 99); });
    screens.paint("sending", [](Stage& stage, QSize size) {
        RoomPage page(stage, size);
        stage.service.next("POST /api/v1/messages", Fault::none().late(60'000));
        page.send("جلسهٔ امروز ساعت ۵ برگزار می‌شود.");
        stage.settle(300);
    });
    screens.paint("writing", [](Stage& stage, QSize size) {
        RoomPage page(stage, size);
        QVERIFY(QTest::qWaitFor([&] { return page.page->messages()->askedAt() > 0; }));
        auto& composer = page.composer();
        composer.answer(page.page->messages()->list()->rows().value(0).message);
        composer.attach({ cover("#4F46E5"), cover("#0F9D6B"), cover("#D97706") });
        message::SendTimeChoice time;
        composer.offerTime(&time);
        composer.schedule(&time);
        composer.editor()->insertAtCursor("سه جلد تازه رسید.");
        stage.settle(400);
    });
    screens.paint("failed", [](Stage& stage, QSize size) {
        RoomPage page(stage, size);
        stage.service.next("POST /api/v1/messages",
            Fault::refused(422, "سقف پیام‌های امروزت پر شده است."));
        page.send("تا پایان هفته، ارسال رایگان است.");
        stage.settle(400);
    });
    screens.paint("composer", [](Stage& stage, QSize size) { RoomPage page(stage, size); });
    screens.paint("composer-selection", [](Stage& stage, QSize size) {
        RoomPage page(stage, size);
        auto* editor = page.composer().editor();
        editor->insertAtCursor("سلام، تخفیف امروز");
        editor->format(6, 5, "bold", true);
        editor->updateSelection(6, 11);
        stage.settle(400);
    });
    screens.paint("composer-emoji", [](Stage& stage, QSize size) {
        RoomPage page(stage, size);
        page.composer().editor()->insertAtCursor(
            "سلام به همه 🌷\nاز امروز تا پایان هفته، همهٔ کتاب‌های کودک با بیست درصد تخفیف "
            "فروخته می‌شود. 📚");
        stage.click("room-emoji");
        stage.settle(500);
    });
    screens.paint("composer-extras", [](Stage& stage, QSize size) {
        RoomPage page(stage, size);
        page.composer().setApplySignature(false);
        page.composer().attach({ cover("#0F9D6B") });
        stage.click("room-extras");
        stage.settle(400);
    });
    screens.paint("composer-menu", [](Stage& stage, QSize size) {
        RoomPage page(stage, size);
        stage.click("room-attach");
        stage.settle(400);
    });
    screens.paint("schedule", [](Stage& stage, QSize size) {
        RoomPage page(stage, size);
        message::SendTimeChoice time;
        page.composer().offerTime(&time);
        page.composer().schedule(&time);
        stage.click("room-schedule");
        stage.settle(400);
    });
    screens.paint("larger-editor", [](Stage& stage, QSize size) {
        RoomPage page(stage, size);
        page.composer().editor()->insertAtCursor("از امروز تا پایان هفته، همه با تخفیف.");
        page.composer().editor()->format(3, 5, "bold", true);
        stage.click("room-expand");
        stage.settle(500);
    });
    screens.paint("recording", [](Stage& stage, QSize size) {
        RoomPage page(stage, size);
        page.composer().voice()->start();
        stage.settle(400);
    });
    screens.paint("sent", [](Stage& stage, QSize size) {
        RoomPage page(stage, size.width() < 600 ? QSize(380, size.height()) : size);
        auto& composer = page.composer();
        const auto send = [&](const QList<compose::Attachments::File>& files) {
            composer.attach(files);
            std::ignore = QTest::qWaitFor([&] { return !composer.attachments()->isUploading(); });
            composer.send();
        };
        composer.editor()->insertAtCursor("امروز تخفیف داریم 🎉");
        composer.editor()->format(6, 5, "bold", true);
        composer.send();
        send({ cover("#4F46E5"), cover("#0F9D6B"), cover("#D97706") });
        send({ { "%PDF-", "catalogue.pdf" } });
        composer.attach({ { "sound", "voice_1.m4a", "voice" } });
        send({});
        composer.sendPoll({ "کی برسم؟", { "صبح", "عصر" } });
        std::ignore = QTest::qWaitFor(
            [&] { return page.page->messages()->list()->rows().value(0).message.type == "poll"; },
            15'000);
        stage.settle(400);
    });
}

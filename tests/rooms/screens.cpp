#include "support/screens.h"

#include "features/rooms/conversation/room_controller.h"

#include <QBuffer>

using namespace palindorvex;
using namespace palindorvex::rooms;

namespace {

/// An open room.
struct RoomPage {
    RoomPage(Stage& stage, QSize size, int id = 2)
        : stage(stage)
    {
        stage.signIn();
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

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("conversation", [](Stage& stage, QSize size) { RoomPage page(stage, size, 1); });
    screens.paint("older", [](Stage& stage, QSize size) {
        RoomPage page(stage, size, 1);
        auto* list = stage.await("conversation");
        list->setProperty("contentY", list->property("contentY").toReal() - 2600);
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
        composer.answer(page.page->messages()->list()->rows().first().message);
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
}

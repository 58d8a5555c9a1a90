#include "harness/screens.h"

#include "features/send/send_controller.h"
#include <QBuffer>

using namespace palindorvex;
using namespace palindorvex::send;

namespace {

/// The sending screen, open on a form that a bookshop has filled.
struct SendPage {
    SendPage(Stage& stage, QSize size)
        : stage(stage)
    {
        stage.signIn();
        send = stage.open("Send/SendMessageScreen", {}, size)
                   ->property("send")
                   .value<SendController*>();
        stage.settle();
    }

    void fill(const QStringList& messengers)
    {
        send->editor()->insertAtCursor(
            "جشنوارهٔ پاییزهٔ کتاب نارون شروع شد!\nتا پایان آبان، همهٔ رمان‌های ایرانی با ۳۰٪ تخفیف؛ ارسال برای سفارش‌های بالای ۵۰۰ هزار تومان رایگان است.");
        send->editor()->format(0, 22, Attribute::bold, true);
        QStringList keys;
        for (const auto& messenger : messengers) {
            for (const int id : stage.service.chats(messenger).first(2))
                keys.append(messenger + ":" + QString::number(id));
        }
        send->selection()->applySelectionByIds(keys);
        stage.settle();
    }
    /// Scrolls to the choice of the time, at the end of the form.
    void scrollDown()
    {
        auto* steps = stage.await("send-steps");
        steps->setProperty("contentY", steps->property("contentHeight").toReal() - steps->height());
        stage.settle();
    }
    void submit()
    {
        send->submit();
        stage.settle(600);
    }

    Stage& stage;
    SendController* send;
};

const QStringList three { "telegram", "bale", "eitaa" };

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
    screens.paint("empty", [](Stage& stage, QSize size) {
        SendPage page(stage, size);
        stage.click("send-submit");
        stage.settle();
    });
    screens.paint("loading", [](Stage& stage, QSize size) {
        stage.signIn();
        stage.service.next("GET /api/v1/chats", Fault::none().held());
        stage.open("Send/SendMessageScreen", {}, size);
    });
    screens.paint("load-error", [](Stage& stage, QSize size) {
        stage.signIn();
        stage.service.next("GET /api/v1/chats", Fault::refused(503));
        stage.open("Send/SendMessageScreen", {}, size);
    });
    screens.paint("album", [](Stage& stage, QSize size) {
        SendPage page(stage, size);
        page.fill(three);
        page.send->attachments()->attach({ cover("#4F46E5"), cover("#0F9D6B"), cover("#D97706") });
        stage.settle(400);
    });
    screens.paint("draft", [](Stage& stage, QSize size) {
        {
            SendPage page(stage, size);
            page.fill(three);
            page.send->attachments()->attach({ cover("#4F46E5") });
            stage.settle(400);
        }
        stage.open("Send/SendMessageScreen", {}, size);
    });
    screens.paint("full-form", [](Stage& stage, QSize size) {
        SendPage page(stage, { size.width(), 980 });
        page.fill(three);
        page.send->editor()->insertAtCursor(
            QString("\nفهرست کتاب‌های تازه را بخوانید.").repeated(40));
        page.send->attachments()->attach({ cover("#4F46E5") });
        auto& messages = *page.send->messages();
        await(messages.index(false, {}));
        messages.setReply(messages.items().first());
        stage.settle(400);
    });
    screens.paint("many-problems", [](Stage& stage, QSize size) {
        SendPage page(stage, size);
        page.fill(three);
        page.send->selection()->selectAllChats();
        stage.settle(400);
    });
    screens.paint("scheduled-form", [](Stage& stage, QSize size) {
        SendPage page(stage, size);
        page.fill(three);
        page.send->setScheduled(true);
        stage.settle(400);
        page.scrollDown();
    });
    screens.paint("scheduling", [](Stage& stage, QSize size) {
        SendPage page(stage, size);
        page.fill(three);
        page.send->setScheduled(true);
        stage.service.next("POST /api/v1/messages", Fault::none().held());
        stage.click("send-submit");
    });
    screens.paint("middle-form", [](Stage& stage, QSize size) {
        SendPage page(stage, { 900, size.height() });
        page.send->setScheduled(true);
        stage.settle(400);
        page.scrollDown();
    });
    screens.paint("poll", [](Stage& stage, QSize size) {
        SendPage page(stage, size);
        page.fill(three);
        page.send->setPoll(
            { "کتاب بعدی باشگاه کدام باشد؟", { "سووشون", "کلیدر", "بوف کور" }, true });
        stage.settle();
    });
    screens.paint("sending", [](Stage& stage, QSize size) {
        SendPage page(stage, size);
        page.fill(three);
        stage.service.next("POST /api/v1/messages", Fault::none().late(60'000));
        page.submit();
    });
    screens.paint("sent", [](Stage& stage, QSize size) {
        SendPage page(stage, size);
        page.fill(three);
        page.submit();
    });
    screens.paint("partly-sent", [](Stage& stage, QSize size) {
        SendPage page(stage, size);
        stage.service.failDeliveries("bale", "ربات دیگر مدیر این کانال نیست.");
        page.fill(three);
        page.submit();
    });
    screens.paint("refused", [](Stage& stage, QSize size) {
        SendPage page(stage, size);
        page.fill(three);
        stage.service.next("POST /api/v1/messages",
            Fault::refused(422, "سقف پیام‌های امروزت پر شده است."));
        page.submit();
    });
    screens.paint("interrupted", [](Stage& stage, QSize size) {
        SendPage page(stage, size);
        page.fill(three);
        stage.service.next("POST /api/v1/messages", Fault::answerLost());
        page.submit();
    });
    screens.paint("scheduled-done", [](Stage& stage, QSize size) {
        SendPage page(stage, size);
        page.fill(three);
        page.send->setScheduled(true);
        page.submit();
    });
}

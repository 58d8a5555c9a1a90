#include "support/screens.h"
#include "features/compose/attachments/album_file.h"
#include "features/message/sending/message_controller.h"
#include "features/message/sending/message_form.h"
#include "service/data/pictures.h"

using namespace palindorvex;

namespace {

/// Signed in, with the shop's chats and some of them chosen.
std::shared_ptr<message::MessageController> openShop(Stage& stage)
{
    stage.signIn();
    const auto messages = stage.container.read(message::messageControllerProvider);
    await(messages->indexChat());
    messages->toggleAllSelection("telegram", "channel", true);
    messages->toggleAllSelection("bale", "private", true);
    return messages;
}

void paintAttachments(Screens& screens)
{
    static const auto photo = service::photo(3);
    screens.paint("attachment-none", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        messages->setReply(
            message::Message { .id = 5, .content = "**حراج** پاییزه شروع شد", .type = "photo" });
        stage.open("ComposeGallery/AttachmentPage", {}, size);
    });
    screens.paint("attachment-uploading", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.service.next("POST /api/v1/media", Fault::none().held());
        messages->upload(photo, "shelf.jpg");
        stage.open("ComposeGallery/AttachmentPage",
            { { "fileName", "shelf.jpg" }, { "fileBytes", photo } }, size);
    });
    screens.paint("attachment-failed", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.open("ComposeGallery/AttachmentPage",
            { { "fileName",
                "فهرست کتاب‌های پاییز ۱۴۰۳ با تخفیف ویژهٔ همراهان.pdf" } },
            size);
    });
    screens.paint("attachment-album", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        const QList<compose::AlbumFile> files { { "1", "a.jpg", service::photo(1), 1, false },
            { "2", "b.png", service::photo(2) },
            { "3", "c.jpg", service::photo(3), 0, false, true }, { "4", "film.mp4", {}, 4, false },
            { "5", "e.gif", service::photo(5), 5, false },
            { "6", "f.webp", service::photo(6), 6, false },
            { "7", "g.jpg", service::photo(7), 7, false } };
        stage.open(
            "ComposeGallery/AttachmentPage", { { "album", QVariant::fromValue(files) } }, size);
    });
}

void paintSheets(Screens& screens)
{
    screens.paint("reply", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.popUp("Compose/ReplyPickerSheet", {}, size);
    });
    screens.paint("refine-options", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.popUp("Compose/RefineSheet", {}, size);
        stage.click("refine-friendly");
        stage.click("refine-emoji");
    });
    screens.paint("refine-error", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        const auto editor = stage.container.read(message::contentControllerProvider);
        editor->replaceText(
            0, 0, "حراج پاییزهٔ کتاب از فردا شروع می‌شود");
        stage.service.next("POST /api/v1/ai/refine",
            Fault::refused(429, "سقف ۱۰ بار در ساعت پر شده. کمی بعد دوباره امتحان کنید."));
        stage.popUp("Compose/RefineSheet", {}, size);
        stage.click("refine-submit");
        stage.await("refine-error");
    });
    screens.paint("refine-result", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        const auto editor = stage.container.read(message::contentControllerProvider);
        editor->replaceText(0, 0,
            "حراج پاییزهٔ کتاب از فردا شروع می‌شود. همهٔ رمان‌ها با بیست درصد تخفیف.");
        stage.popUp("Compose/RefineSheet", {}, size);
        stage.click("refine-friendly");
        stage.click("refine-submit");
        stage.await("refine-result");
    });
}

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("recipients", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.open("ComposeGallery/PickerPage", { { "attachmentSize", 30'000'000 } }, size);
    });
    screens.paint("recipients-open", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.open("ComposeGallery/PickerPage", {}, size);
        stage.click("messenger-telegram");
    });
    screens.paint("recipients-search", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.open("ComposeGallery/PickerPage", {}, size);
        stage.click("recipients-search");
        stage.type("کتاب");
    });
    screens.paint("recipients-none", [](Stage& stage, QSize size) {
        stage.signIn("09350000000");
        stage.open("ComposeGallery/PickerPage", {}, size);
    });
    screens.paint("chat-lists", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.open("ComposeGallery/ChatListsPage", {}, size);
        stage.click("card-telegram");
    });
    paintAttachments(screens);
    paintSheets(screens);
}

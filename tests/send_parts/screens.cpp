/*
 * Prepares the states of the send form that are painted as pictures, each under its own name. A
 * picture's function gets a fresh state by signing in, filling the controllers, planning the
 * service's answers, and then opening a page or sheet at the given size and clicking its way to
 * the wanted view. The order matters: data, players and faults have to be in place before the page
 * or request that meets them. paintScreens is the entry point and hands attachments, sheets and
 * files to the helpers above it.
 */
#include "support/screens.h"
#include "core/platform/native_services.h"
#include "engine/plugins.h"
#include "features/message/presentation/message_controller.h"
#include "features/message/presentation/message_form.h"
#include "features/send_parts/attachments/album_file.h"
#include "service/data/files.h"
#include "service/data/pictures.h"

using namespace palindorvex;

namespace {

/// Signed in, with the shop's chats and some of them chosen.
std::shared_ptr<message::MessageController> openShop(Stage& stage)
{
    stage.signIn();
    const auto messages = stage.container.read(message::messageControllerProvider);
    // The chats are awaited because the two selections below work on chats that are already
    // loaded.
    await(messages->indexChat());
    messages->toggleAllSelection("telegram", "channel", true);
    messages->toggleAllSelection("bale", "private", true);
    // Callers keep the returned pointer in a variable even where they don't use it, which keeps
    // the controller alive until their function ends.
    return messages;
}

void paintAttachments(Screens& screens)
{
    // Being static, the photo can be used in the lambdas below without a capture.
    static const auto photo = service::photo(3);
    screens.paint("attachment-none", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        messages->setReply(
            message::Message { .id = 5, .content = "**حراج** پاییزه شروع شد", .type = "photo" });
        stage.open("SendPartsGallery/AttachmentPage", {}, size);
    });
    screens.paint("attachment-uploading", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        // The held answer is planned before the upload is sent, so that this very request meets it
        // and the form stays in the middle of uploading.
        stage.service.next("POST /api/v1/media", Fault::none().held());
        // This isn't awaited, since the answer is held back and the wait would stop the picture
        // from being reached.
        messages->upload(photo, "shelf.jpg");
        stage.open("SendPartsGallery/AttachmentPage",
            { { "fileName", "shelf.jpg" }, { "fileBytes", photo } }, size);
    });
    screens.paint("attachment-failed", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        // A name is passed without bytes and no upload comes before it. The long name also mixes
        // right-to-left text with a Latin ending.
        stage.open("SendPartsGallery/AttachmentPage",
            { { "fileName",
                "فهرست کتاب‌های پاییز ۱۴۰۳ با تخفیف ویژهٔ همراهان.pdf" } },
            size);
    });
    screens.paint("attachment-album", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        // The entries differ so that one picture shows several states: the second keeps the
        // defaults for everything after its bytes, the third ends in an extra true, and the film
        // has no bytes to preview.
        const QList<send_parts::AlbumFile> files { { "1", "a.jpg", service::photo(1), 1, false },
            { "2", "b.png", service::photo(2) },
            { "3", "c.jpg", service::photo(3), 0, false, true }, { "4", "film.mp4", {}, 4, false },
            { "5", "e.gif", service::photo(5), 5, false },
            { "6", "f.webp", service::photo(6), 6, false },
            { "7", "g.jpg", service::photo(7), 7, false } };
        stage.open(
            "SendPartsGallery/AttachmentPage", { { "album", QVariant::fromValue(files) } }, size);
    });
}

void paintSheets(Screens& screens)
{
    screens.paint("reply", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.popUp("SendParts/ReplyPickerSheet", {}, size);
    });
    screens.paint("refine-options", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.popUp("SendParts/RefineSheet", {}, size);
        stage.click("refine-friendly");
        stage.click("refine-emoji");
    });
    screens.paint("refine-error", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        const auto editor = stage.container.read(message::contentControllerProvider);
        // The range from 0 with 0 is empty, so the text is inserted at the start and nothing is
        // replaced.
        editor->replaceText(
            0, 0, "حراج پاییزهٔ کتاب از فردا شروع می‌شود");
        // The refusal has to be planned before the click on submit, which sends the request. 429
        // is HTTP's status for too many requests.
        stage.service.next("POST /api/v1/ai/refine",
            Fault::refused(429, "سقف ۱۰ بار در ساعت پر شده. کمی بعد دوباره امتحان کنید."));
        stage.popUp("SendParts/RefineSheet", {}, size);
        stage.click("refine-submit");
        // The answer arrives after the click has returned, so the picture waits until the error is
        // on the sheet.
        stage.await("refine-error");
    });
    screens.paint("refine-result", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        const auto editor = stage.container.read(message::contentControllerProvider);
        editor->replaceText(0, 0,
            "حراج پاییزهٔ کتاب از فردا شروع می‌شود. همهٔ رمان‌ها با بیست درصد تخفیف.");
        stage.popUp("SendParts/RefineSheet", {}, size);
        // The tone is chosen before submitting, so that it is part of what is sent.
        stage.click("refine-friendly");
        stage.click("refine-submit");
        stage.await("refine-result");
    });
}

/// The system's own players.
void usePlayers(Container& container)
{
    // The registry and the registrar end with this function; only the two playback services taken
    // from it go on, into the container. Both plugins must be registered before `get` is called.
    engine::Services services;
    engine::PluginRegistrar registrar(services);
    plugins::registerAudioPlayback(&registrar);
    plugins::registerVideoPlayback(&registrar);
    container.replace(audioPlaybackProvider, services.get<engine::AudioPlayback>());
    container.replace(videoPlaybackProvider, services.get<engine::VideoPlayback>());
}

void paintFiles(Screens& screens)
{
    const QList<std::pair<QString, QByteArray>> files { { "photo", service::photo(4) },
        { "sticker", service::photo(2) }, { "video", service::film(4) },
        { "voice", service::melody(4) }, { "document", service::leaflet() } };
    // The lambda refers to the loop's own type and bytes, so paint has to run it before the loop
    // moves on.
    for (const auto& [type, bytes] : files) {
        screens.paint("file-" + type, [&](Stage& stage, QSize size) {
            const auto messages = openShop(stage);
            // The players are replaced before the page opens, because the page's clip may ask for
            // one at once.
            usePlayers(stage.container);
            // The bytes travel in the message itself and no path is set, so nothing has to be
            // downloaded.
            messages->setData({ .id = 5, .file = bytes, .type = type });
            stage.open("SendPartsGallery/FilePage", {}, size);
            // Only video and voice have a clip to toggle; the other three types are painted as the
            // page opens.
            if (type == "video" || type == "voice") {
                stage.await("clip-toggle");
                stage.click("clip-toggle");
                // qWait keeps the event loop running, so the clip really plays for 600 ms. The
                // second click then pauses it, and the picture shows a clip that is under way but
                // standing still.
                QTest::qWait(600);
                stage.click("clip-toggle");
            }
        });
    }
    screens.paint("file-photo-large", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        messages->setData({ .id = 5, .file = service::photo(4), .type = "photo" });
        stage.open("SendPartsGallery/FilePage", {}, size);
        stage.click("file-picture");
    });
    screens.paint("file-absent", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        // This is the reverse of the pictures above: a path without bytes, so the page has nothing
        // to show yet.
        messages->setData({ .id = 5, .path = "messages/a.jpg", .type = "photo" });
        stage.open("SendPartsGallery/FilePage", {}, size);
    });
}

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("recipients", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.open("SendPartsGallery/PickerPage", { { "attachmentSize", 30'000'000 } }, size);
    });
    screens.paint("recipients-open", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.open("SendPartsGallery/PickerPage", {}, size);
        stage.click("messenger-telegram");
    });
    screens.paint("recipients-search", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.open("SendPartsGallery/PickerPage", {}, size);
        stage.click("recipients-search");
        stage.type("کتاب");
    });
    screens.paint("recipients-none", [](Stage& stage, QSize size) {
        // Another phone number signs in and openShop is skipped, so no chats are loaded or chosen
        // before the page opens.
        stage.signIn("09350000000");
        stage.open("SendPartsGallery/PickerPage", {}, size);
    });
    screens.paint("chat-lists", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.open("SendPartsGallery/ChatListsPage", {}, size);
        stage.click("card-telegram");
    });
    paintAttachments(screens);
    paintSheets(screens);
    paintFiles(screens);
}

/*
 * Sets up the pictures of the compose pages and sheets. Each callback builds a Shop on the stage
 * it is given, which signs in, loads the chats and selects some of them, and then opens one page
 * or sheet through it. Clicks and typing follow on the stage, and a prepared service answer has to
 * be queued before the step that asks for it. The Shop is often a temporary, so the objects that a
 * page uses are tied to the life of that page.
 */
#include "harness/screens.h"
#include "core/rich_text/rich_text_controller.h"
#include "features/compose/attachments/album_file.h"
#include "features/message/sending/chat_selection.h"
#include "features/message/sending/message_controller.h"
#include "service/data/pictures.h"

using namespace palindorvex;

namespace {

/// A bookshop's page on which a message is written, with some chats chosen.
struct Shop {
    // The chats are loaded to the end and pending events are handled before the selection is
    // toggled, so the toggles act on a loaded list. Signing in comes first, as the load asks the
    // service.
    explicit Shop(Stage& stage, QSize size)
        : stage(stage)
        , size(size)
        , messages(std::make_shared<message::MessageController>(stage.container))
        , selection(std::make_shared<message::ChatSelection>(stage.container))
        , editor(std::make_shared<RichTextController>())
    {
        stage.signIn();
        await(stage.container.read(message::sendableChatsProvider)->load());
        QCoreApplication::processEvents();
        selection->toggleAllSelection("telegram", "channel", true);
        selection->toggleAllSelection("bale", "private", true);
    }

    // The variant holds a bare pointer and owns nothing, so a page opened with it also needs
    // keepFor.
    template <class Part> static QVariant given(const std::shared_ptr<Part>& part)
    {
        return QVariant::fromValue(part.get());
    }
    /// Keeps the page's objects for as long as the page lives.
    void keepFor(const QObject* page) const
    {
        // The lambda does nothing when called; what counts is its capture. The connection stores
        // copies of the three shared pointers until the page is destroyed, so the objects outlive
        // a Shop that ends with its statement.
        QObject::connect(
            page, &QObject::destroyed, [parts = std::tuple(messages, selection, editor)] { });
    }
    void openFiles(const QList<compose::AlbumFile>& files) const
    {
        keepFor(stage.open("ComposeGallery/AttachmentPage",
            { { "messages", given(messages) }, { "files", QVariant::fromValue(files) } }, size));
    }
    void openChats(const QString& page, QVariantMap properties = {}) const
    {
        // The map is taken by value, so the selection can be added to what the caller gave. A
        // "selection" from the caller would be overwritten.
        properties["selection"] = given(selection);
        keepFor(stage.open("ComposeGallery/" + page, properties, size));
    }
    void pickReply() const
    {
        keepFor(stage.popUp("Compose/ReplyPickerSheet", { { "messages", given(messages) } }, size));
    }
    void refine(const QString& text) const
    {
        // A new editor is empty, so replacing nothing at position 0 inserts the whole text. An
        // empty text leaves the editor empty.
        editor->replaceText(0, 0, text);
        keepFor(stage.popUp("Compose/RefineSheet", { { "editor", given(editor) } }, size));
    }

    // A reference, so a Shop must not outlive its stage. The controllers below are shared because
    // keepFor hands copies to the page.
    Stage& stage;
    QSize size;
    std::shared_ptr<message::MessageController> messages;
    std::shared_ptr<message::ChatSelection> selection;
    std::shared_ptr<RichTextController> editor;
};

void paintAttachments(Screens& screens)
{
    // Being static, these can be used by the lambdas without a capture and stay alive after this
    // function returns.
    static const auto photo = service::photo(3);
    static const media::Media media;
    screens.paint("attachment-none", [](Stage& stage, QSize size) {
        const Shop shop(stage, size);
        // The reply is set before the page opens, which is why this Shop has a name instead of
        // being a temporary.
        shop.messages->setReply(
            message::Message { .id = 5, .content = "**حراج** پاییزه شروع شد", .type = "photo" });
        shop.openFiles({});
    });
    screens.paint("attachment-uploading", [](Stage& stage, QSize size) {
        Shop(stage, size).openFiles({ { "1", "shelf.jpg", photo, {}, true, 1 } });
    });
    screens.paint("attachment-failed", [](Stage& stage, QSize size) {
        Shop(stage, size)
            .openFiles({ { "1",
                "فهرست کتاب‌های پاییز ۱۴۰۳ با تخفیف ویژهٔ همراهان.pdf",
                {}, {}, false } });
    });
    // The files differ on purpose: the second stops after its picture and leaves the rest at the
    // defaults, the third has empty media like the failed file above, and the fourth has media but
    // no picture.
    screens.paint("attachment-album", [](Stage& stage, QSize size) {
        Shop(stage, size)
            .openFiles({ { "1", "a.jpg", service::photo(1), media, false },
                { "2", "b.png", service::photo(2) }, { "3", "c.jpg", service::photo(3), {}, false },
                { "4", "film.mp4", {}, media, false },
                { "5", "e.gif", service::photo(5), media, false },
                { "6", "f.webp", service::photo(6), media, false },
                { "7", "g.jpg", service::photo(7), media, false } });
    });
}

void paintSheets(Screens& screens)
{
    screens.paint("reply", [](Stage& stage, QSize size) { Shop(stage, size).pickReply(); });
    // Nothing is submitted here, so the picture shows the two chosen options over an empty text.
    screens.paint("refine-options", [](Stage& stage, QSize size) {
        Shop(stage, size).refine({});
        stage.click("refine-friendly");
        stage.click("refine-emoji");
    });
    screens.paint("refine-error", [](Stage& stage, QSize size) {
        // The refusal is queued before the click that submits, and the wait for the error keeps
        // the picture from being taken while the request still runs.
        stage.service.next("POST /api/v1/ai/refine",
            Fault::refused(429, "سقف ۱۰ بار در ساعت پر شده. کمی بعد دوباره امتحان کنید."));
        Shop(stage, size)
            .refine("حراج پاییزهٔ کتاب از فردا شروع می‌شود");
        stage.click("refine-submit");
        stage.await("refine-error");
    });
    screens.paint("refine-result", [](Stage& stage, QSize size) {
        Shop(stage, size)
            .refine(
                "حراج پاییزهٔ کتاب از فردا شروع می‌شود. همهٔ رمان‌ها با بیست درصد تخفیف.");
        stage.click("refine-friendly");
        stage.click("refine-submit");
        stage.await("refine-result");
    });
}

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("recipients", [](Stage& stage, QSize size) {
        // openChats adds the selection to this map, so the page gets both values.
        Shop(stage, size).openChats("PickerPage", { { "attachmentSize", 30'000'000 } });
    });
    screens.paint("recipients-open", [](Stage& stage, QSize size) {
        Shop(stage, size).openChats("PickerPage");
        stage.click("messenger-telegram");
    });
    screens.paint("recipients-search", [](Stage& stage, QSize size) {
        Shop(stage, size).openChats("PickerPage");
        stage.click("recipients-search");
        stage.type("کتاب");
    });
    screens.paint("recipients-none", [](Stage& stage, QSize size) {
        const Shop shop(stage, size);
        // The empty list is queued after the Shop is built, because the load in its constructor
        // would otherwise take this answer. The second load then empties the list, although chats
        // were toggled before.
        stage.service.next("GET /api/v1/chats",
            Fault::answered(
                { { "status", true }, { "message", "" }, { "data", boost::json::array() } }));
        await(stage.container.read(message::sendableChatsProvider)->load());
        shop.openChats("PickerPage");
    });
    screens.paint("chat-lists", [](Stage& stage, QSize size) {
        Shop(stage, size).openChats("ChatListsPage");
        stage.click("card-telegram");
    });
    paintAttachments(screens);
    paintSheets(screens);
}

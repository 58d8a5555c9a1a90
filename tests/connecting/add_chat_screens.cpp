/*
 * Sets up the pictures of the steps for adding a chat, for several messengers. A View says which
 * messenger and kind to choose, how many steps to go on and what to do at the end; paint turns it
 * into a callback that signs in, opens the page and follows the View. The steps are driven through
 * the page's own ChatAdding object, and clicks are used just where the picture needs them.
 */
#include "features/connecting/chats/chat_adding.h"
#include "harness/screens.h"

using namespace palindorvex;
using namespace palindorvex::connecting;

namespace {

/// One picture: a step of a messenger, and the actions that lead to what it shows.
struct View {
    QString name;
    QString messenger;
    // Empty stays at the first step, "direct" skips the guide, and other values are chosen as the
    // kind of chat.
    QString kind;
    int steps = 0;
    std::function<void(Stage&, ChatAdding&)> act;
    /// The height of a narrow window, which is high enough to show the whole step.
    int height = 800;
};

void paint(Screens& screens, const View& view, int wide = 1280)
{
    // The View is copied into the callback, because the callers pass temporaries that end with the
    // call to paint.
    screens.paint(view.name, [=](Stage& stage, QSize size) {
        stage.signIn();
        const auto messengers = stage.container.read(platform::platformControllerProvider);
        await(messengers->show(view.messenger));
        // The given size only decides between wide and narrow. For "bale-rights-900" the window is
        // 900 by 800 when wide and 380 by 1200 when narrow.
        const bool isWide = size.width() > 600;
        auto* page = stage.open("Connecting/AddChatScreen", { { "messenger", view.messenger } },
            { isWide ? wide : 380, isWide ? 800 : view.height });
        auto& adding = *page->property("adding").value<ChatAdding*>();
        if (view.kind == "direct")
            adding.skip();
        else if (!view.kind.isEmpty())
            adding.choose(view.kind);
        for (int step = 0; step < view.steps; ++step)
            adding.goOn();
        // The page comes to rest before the action, so that clicks meet the finished step, and
        // again after it, so that the picture shows the result.
        stage.settle();
        if (view.act)
            view.act(stage, adding);
        stage.settle();
    });
}

// Returns an action for a View. It waits for the answer's text, so the picture is not taken while
// the lookup runs.
auto lookUp(const QString& identifier, const QString& answer)
{
    return [=](Stage& stage, ChatAdding& adding) {
        adding.setIdentifier(identifier);
        adding.lookUp();
        stage.await(answer);
    };
}

}

void palindorvex::paintScreens(Screens& screens)
{
    paint(screens, { "kinds", "telegram" });
    // The number after the kind counts the calls of goOn(). The register step lies at 2 for
    // Telegram, 3 for Rubika and 4 for Bale.
    paint(screens, { "telegram-admin", "telegram", "channel", 0, {}, 1000 });
    paint(screens, { "telegram-rights", "telegram", "channel", 1, {}, 1000 });
    paint(screens, { "telegram-register", "telegram", "channel", 2 });
    paint(screens, { "telegram-register-900", "telegram", "group", 2 }, 900);
    paint(screens, { "telegram-person", "telegram", "private", 0, {}, 1000 });
    paint(screens, { "telegram-person-check", "telegram", "private", 1 });
    paint(screens, { "bale-groups", "bale", "group", 0, {}, 1100 });
    paint(screens, { "bale-rights-900", "bale", "channel", 3, {}, 1200 }, 900);
    paint(screens,
        { "bale-register", "bale", "channel", 4,
            [](Stage& stage, ChatAdding&) { stage.click("شناسه وب چت را از کجا پیدا کنم؟"); },
            1500 });
    paint(screens, { "rubika-admin", "rubika", "group", 2, {}, 1000 });
    paint(screens, { "rubika-register", "rubika", "channel", 3 });

    paint(screens, { "known", "telegram", "direct", 0, [](Stage& stage, ChatAdding& adding) {
                        const auto messengers
                            = stage.container.read(platform::platformControllerProvider);
                        // The list is copied, which keeps the iterator found in it valid. The
                        // service's Telegram chats must include one with a username, as the result
                        // is used without a check.
                        const auto chats = *messengers->detail("telegram").chats;
                        const auto known = std::ranges::find_if(
                            chats, [](const auto& chat) { return !chat.username.isEmpty(); });
                        lookUp("@" + known->username, "افزوده‌شده")(stage, adding);
                    } });
    paint(screens,
        { "no-rights", "bale", "direct", 0,
            lookUp("guest_channel", "ربات در این چت مدیر نیست. اول مدیرش کنید.") });
    paint(
        screens, { "start-failed", "telegram", "channel", 2, [](Stage& stage, ChatAdding& adding) {
                      // Checks without an identifier, which leads to the message that the chat was
                      // not added.
                      adding.check();
                      stage.await("چت اضافه نشد");
                  } });
    paint(screens, { "done", "telegram", "channel", 2, lookUp("golyas_shop", "کانال وصل شد!") });
    paint(screens,
        { "done-reader", "telegram", "channel", 2, lookUp("reader_news", "کانال وصل شد!") });
    paint(screens, { "help", "telegram", "group", 0, [](Stage& stage, ChatAdding&) {
                        stage.click("add-chat-help");
                    } });

    // Eitaa is given no kind, so its steps are counted from the page's first step.
    paint(screens, { "eitaa-sender", "eitaa", "", 0, {}, 1000 });
    paint(screens, { "eitaa-number", "eitaa", "", 3 });
    paint(screens, { "eitaa-done", "eitaa", "", 3, [](Stage& stage, ChatAdding& adding) {
                        adding.setIdentifier("45123");
                        adding.addChannel();
                        stage.await("کانال وصل شد!");
                    } });
}

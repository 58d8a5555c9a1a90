/*
 * Draws the chat with BotFather, from the search for it to the copied token, and lists the moves
 * that lead through it. tgFatherOpenMoves() covers finding and starting it, tgFatherCreateMoves()
 * the conversation. That conversation is one screen drawn at four steps: what is typed in the
 * field at one step is a sent message at the next.
 */
#include "core/text/text.h"
#include "features/scenes/drawing/examples.h"
#include "features/scenes/telegram/telegram.h"
#include "features/scenes/telegram/telegram_kit.h"

namespace palindorvex::scenes {

using namespace telegram;

namespace {

Piece fatherChat(const Look& look, const Piece& body, const Piece& foot)
{
    return chat(
        look, { .title = "BotFather", .sub = "bot", .trailing = fatherAvatar(28) }, body, foot);
}

Piece verifiedName(const Look& look) { return row({ name(look, "BotFather"), verified(look) }, 3); }

/// The token in the bot's message. It fills with colour while the finger comes to copy it.
Piece tokenBox(const Look& look, qreal tap)
{
    // The style is a copy, so the line height changes for the token alone.
    auto style = look.style(9, 500, look.accent);
    style.lineHeight = 1.3;
    // The fill's strength goes from 0.08 to 0.24 as lit() goes from 0 to 1. The border keeps its
    // width of 1.2 and only its colour fades in, so the text doesn't shift.
    return touched(box({ .padding = { 4, 2, 4, 2 },
                           .fill = faint(look.accent, 0.08 + 0.16 * lit(tap)),
                           .radius = 4,
                           .border = faint(look.accent, lit(tap)),
                           .borderWidth = 1.2 },
                       words(exampleToken, style, Lines::Wrapped)),
        tap);
}

}

SceneMoves tgFatherOpenMoves()
{
    return {
        { text("در تلگرام \u2066@BotFather\u2069 را جستجو کنید و همانی را بزنید که تیک آبی دارد.",
              "In Telegram, search for @BotFather and tap the one with the blue tick."),
            tgFatherSearchScreen },
        { text("پایین صفحه روی Start (شروع) بزنید.", "Tap Start at the bottom."),
            tgFatherStartScreen },
    };
}

// The number at the end of each move is the `step` of tgFatherCreateScreen() and has to match the
// text beside it.
SceneMoves tgFatherCreateMoves()
{
    const auto bot = exampleBot();
    return {
        { text("\u2066/newbot\u2069 را بفرستید.", "Send /newbot."), tgFatherCreateScreen, bot, 0 },
        { text("یک نام برای ربات بفرستید؛ هر نامی که دوست دارید. اعضا این نام را می بینند.",
              "Send a name for the bot, any name you like. Members see this name."),
            tgFatherCreateScreen, bot, 1 },
        { text("یک آیدی انگلیسی بفرستید که آخرش bot باشد.",
              "Send an English username that ends in bot."),
            tgFatherCreateScreen, bot, 2 },
        { text("روی کد طولانی آخرین پیام بزنید تا کپی شود. این کد توکن است.",
              "Tap the long code in the last message to copy it. This code is the token."),
            tgFatherCreateScreen, bot, 3 },
    };
}

Piece tgFatherSearchScreen(bool dark, qreal tap)
{
    const auto look = lists(dark);
    // A look-alike without the tick, to show which result not to tap. It has no tap and is drawn
    // at 0.45, on top of the fading that all the results share.
    const Piece wrongOne
        = listRow(look, { .lead = decoyAvatar(), .title = "BotFather_Help", .height = 44 });
    const Piece results = card(look,
        { listRow(look,
              { .lead = fatherAvatar(),
                  .title = "BotFather",
                  .after = verified(look),
                  .height = 44,
                  .tap = tap }),
            faded(0.45, wrongOne) });
    // 2.4 * tap reaches 1 at about 0.42, so the results come up with the typed name and are there
    // before the later part of the tap.
    return page(look, { .title = "Chats", .lead = "edit_outlined" },
        column({ searchField(look, typed("@BotFather", 2.4 * tap)), section(look, "GLOBAL SEARCH"),
            faded(2.4 * tap, results) }));
}

Piece tgFatherStartScreen(bool dark, qreal tap)
{
    const auto look = chats(dark);
    // Here the button is the foot of the chat, with square corners and over the full width, and
    // not a floating one as in tgBotStartScreen().
    return fatherChat(look,
        introduction(look, fatherAvatar(40), verifiedName(look),
            "BotFather is the one bot to rule them all."),
        wide(startButton(look, 44, 0, tap, { .right = 70 })));
}

Piece tgFatherCreateScreen(const QString& bot, int step, bool dark, qreal tap)
{
    const auto look = chats(dark);
    // What the user writes at each step, so `step` must be from 0 to 3. The last is empty because
    // the token is tapped then and nothing is typed.
    const QStringList answers { "/newbot", bot, "myshop_bot", {} };
    const Pieces messages {
        received(look, "/newbot - create a new bot\n/mybots - edit your bots"),
        sent(look, answers[0]),
        received(look,
            "Alright, a new bot. How are we going to call it? Please choose a name for your bot."),
        sent(look, answers[1]),
        received(look, "Good. Now let's choose a username for your bot. It must end in `bot`."),
        sent(look, answers[2]),
        bubble(look,
            { .text
                = "Done! Congratulations on your new bot. Use this token to access the HTTP API:",
                .extra = tokenBox(look, tap) }),
    };
    // Each finished step adds an answer and the reply to it: step 0 shows 1 message, step 1 shows
    // 3, step 2 shows 5 and step 3 all 7. The token is in the last one and so can be seen only at
    // step 3. A change to the list must keep this alternation.
    const Piece chat = fatherChat(
        look, conversation(messages.first(1 + 2 * step)), messageField(look, answers[step], tap));
    // The notice lies over the chat, so it moves no message when it appears.
    return layers({ chat,
        at({ .left = 30, .top = 56, .right = 30 },
            step == 3 ? notice(look, "Copied to clipboard", tap) : Piece()) });
}

}

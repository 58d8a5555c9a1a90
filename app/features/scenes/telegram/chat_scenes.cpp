/*
 * Draws the Telegram screens on which a bot becomes an administrator and a person starts it, and
 * lists the steps that show them. A move pairs a text with a screen function and that function's
 * leading arguments; the last two, `dark` and `tap`, stay open for whoever draws it. A screen
 * builds its Look from `dark`, keeps no state here and places its pieces by the value of `tap`.
 * Where one screen serves two steps, a flag such as `saves` decides which piece receives `tap`,
 * and the others get 0.
 */
#include "core/text/text.h"
#include "features/scenes/drawing/examples.h"
#include "features/scenes/telegram/telegram.h"
#include "features/scenes/telegram/telegram_kit.h"

namespace palindorvex::scenes {

using namespace telegram;

namespace {

// The rows of tgProfileScreen() write out the same example counts, so a change here has to be made
// there too.
QString members(bool isChannel) { return isChannel ? "1,240 subscribers" : "86 members"; }

// `on` is how far the switch has turned: 0 is off and 1 is on.
Piece right(const Look& look, const QString& title, qreal on)
{
    return listRow(look, { .title = title, .trailing = toggle(look, on), .height = 32 });
}

/// The row of a right that holds others. Its arrow shows whether those are unfolded.
Piece group(const Look& look, const QString& title, const QString& count, bool isOpen, qreal on,
    qreal tap = 0)
{
    const QString arrow = isOpen ? "keyboard_arrow_up_rounded" : "keyboard_arrow_down_rounded";
    // The finger goes 52 from the right, clear of the switch at the end of the row, because this
    // tap unfolds the row and does not turn the switch.
    return listRow(look,
        { .title = title,
            .after = row({ words(count, look.style(11.5, 600)), icon(arrow, 14, look.text) }),
            .trailing = toggle(look, on),
            .height = 32,
            .tap = tap,
            .finger = { .right = 52 } });
}

// A right inside an unfolded group. The gap before the tick indents it, and the touch of accent in
// the fill sets it apart from the rows around it.
Piece ticked(const Look& look, const QString& title)
{
    return listRow(look,
        { .lead = row({ gap(6), icon("check_circle_rounded", 15, look.accent) }),
            .title = title,
            .fill = mixed(look.row, look.accent, 0.06),
            .height = 30 });
}

// One card in two states. Before the save, Manage Messages is folded and takes the tap; on the
// saving step it is unfolded and gets 0, because the button of tgRightsScreen() is tapped then.
Piece channelRights(const Look& look, bool saves, qreal tap)
{
    const Piece info = right(look, "Change Channel Info", 0);
    const Piece messages = group(look, "Manage Messages", "3/3", saves, 1, saves ? 0 : tap);
    // The three ticks take the place of the three rows that follow in the folded card. The rows
    // then add up to 2 * 32 + 3 * 30 = 154 instead of 5 * 32 = 160, so the card hardly changes its
    // height between the steps.
    if (saves) {
        return card(look,
            { info, messages, ticked(look, "Post Messages"),
                ticked(look, "Edit Messages of Others"),
                ticked(look, "Delete Messages of Others") });
    }
    return card(look,
        { info, messages, group(look, "Manage Stories", "0/3", false, 0),
            right(look, "Ban Users", 0), right(look, "Add Subscribers", 0) });
}

// Before the save, the switch of Delete Messages follows the finger: it starts to turn at a tap of
// 0.6 and is fully on at 0.77, so 0.685 gives about 0.5. On the saving step it stays on and its
// row gets no tap.
Piece groupRights(const Look& look, bool saves, qreal tap)
{
    // How far the switch of this right has turned; it turns on while the finger presses.
    const qreal on = saves ? 1 : std::clamp((tap - 0.6) / 0.17, 0.0, 1.0);
    // Here the finger lands 2 from the right, on the switch itself, unlike in group(), where the
    // row is the target.
    return card(look,
        { right(look, "Change Group Info", 0),
            listRow(look,
                { .title = "Delete Messages",
                    .trailing = toggle(look, on),
                    .height = 32,
                    .tap = saves ? 0 : tap,
                    .finger = { .right = 2 } }),
            right(look, "Ban Users", 0), right(look, "Invite Users via Link", 1),
            right(look, "Pin Messages", 0) });
}

}

// The moves follow the way through the app: chat, profile, list of admins, search. The arguments
// after each function have to keep the order of its parameters.
SceneMoves tgAdminMoves(const QString& botId, const QString& bot, bool isChannel)
{
    const auto chat = exampleChat(isChannel);
    const auto open = isChannel ? text("کانال را در تلگرام باز کنید و بالای صفحه روی نام آن بزنید.",
                                      "Open the channel in Telegram and tap its name at the top.")
                                : text("گروه را در تلگرام باز کنید و بالای صفحه روی نام آن بزنید.",
                                      "Open the group in Telegram and tap its name at the top.");
    return {
        { open, tgChatScreen, isChannel, chat },
        { text("روی Administrators (مدیران) بزنید.", "Tap Administrators."), tgProfileScreen,
            isChannel, chat },
        { text("روی Add Admin (افزودن مدیر) بزنید.", "Tap Add Admin."), tgAdminsScreen, isChannel },
        { text("آیدی ربات (پایین) را جستجو کنید و ربات را انتخاب کنید.",
              "Search for the bot's ID (below) and pick the bot."),
            tgSearchScreen, botId, bot, isChannel },
    };
}

SceneMoves tgRightsMoves(const QString& botId, const QString& bot, bool isChannel)
{
    // U+2066 and U+2069 isolate the English name, so that it keeps its left-to-right order within
    // the right-to-left Persian sentence.
    const auto change = isChannel
        ? text("روی Manage Messages بزنید تا باز شود.", "Tap Manage Messages to open it.")
        : text("\u2066Delete Messages\u2069 (حذف پیام ها) را روشن کنید.",
              "Turn on Delete Messages.");
    const auto save = isChannel ? text("هر سه تیک روشن باشد، بعد Save Changes را بزنید.",
                                      "All three ticks on? Then tap Save Changes.")
                                : text("بعد Save Changes را بزنید.", "Then tap Save Changes.");
    // Both moves draw the same screen. With `saves` false the tap goes to a right, with true to
    // the button, and the right then already shows the result of the first move.
    return {
        { change, tgRightsScreen, botId, bot, isChannel, false },
        { save, tgRightsScreen, botId, bot, isChannel, true },
    };
}

// In the second move nothing is tapped; `tap` only times how the messages appear.
SceneMoves tgPersonMoves(const QString& bot)
{
    return {
        { text("او لینک را باز می کند و Start را می زند.", "They open the link and tap Start."),
            tgBotStartScreen, bot, false },
        { text("تمام. حالا ربات می تواند به او پیام بدهد.",
              "That's it: the bot can now message them."),
            tgBotStartScreen, bot, true },
    };
}

Piece tgChatScreen(bool isChannel, const QString& chat, bool dark, qreal tap)
{
    const auto look = chats(dark);
    // The wide posts come to about 200 and the middle one to 0.8 of that, about 160.
    const qreal width = 0.82 * 244;
    // The parameter `chat` hides the function of that name, so the call needs its namespace.
    return telegram::chat(look,
        { .title = chat, .sub = members(isChannel), .trailing = chatAvatar(chat, 28), .tap = tap },
        padded({ 8, 8, 8, 8 },
            column({ post(look, { width, 70 }), post(look, { 0.8 * width, 44 }),
                       post(look, { width, 90 }) },
                8)));
}

Piece tgProfileScreen(bool isChannel, const QString& chat, bool dark, qreal tap)
{
    const auto look = lists(dark);
    // One of the three buttons below the name. Each is growing, so that together they fill the
    // row.
    const auto action = [&](const QString& name, const QString& label) {
        return box({ .height = 40, .fill = look.row, .radius = 10 },
            column({ centred(icon(name, 15, look.accent)),
                centred(words(label, look.style(8, 500, look.accent))) }))
            .growing();
    };
    const auto more
        = [&](const QString& text) { return words(text, look.style(11.5, 500, look.muted)); };
    // Only Administrators takes the tap; the other rows are scenery.
    const Piece rows = card(look,
        { listRow(look,
              { .lead = settingsTile("shield_rounded", green),
                  .title = "Administrators",
                  .trailing = more("1  ›"),
                  .tap = tap }),
            listRow(look,
                { .lead = settingsTile("group_rounded", look.accent),
                    .title = isChannel ? "Subscribers" : "Members",
                    .trailing = more(isChannel ? "1,240  ›" : "86  ›") }),
            listRow(look,
                { .lead = settingsTile("tune_rounded", orange),
                    .title = isChannel ? "Channel Settings" : "Group Settings",
                    .trailing = more("›") }) });
    // The header gets no title, because the name stands large in the body, under the picture.
    return page(look, { .trailing = editPill(look) },
        column({ centred(chatAvatar(chat, 58)), gap(6), centred(words(chat, look.style(15, 700))),
            centred(remark(look, members(isChannel))), gap(10),
            padded({ 8, 0, 8, 0 },
                row({ action("notifications_rounded", "mute"), action("search_rounded", "search"),
                        action("more_horiz_rounded", "more") },
                    6)),
            gap(10), rows }));
}

Piece tgAdminsScreen(bool isChannel, bool dark, qreal tap)
{
    const auto look = lists(dark);
    const QString kind = isChannel ? "channel" : "group";
    return page(look, { .title = "Admins", .trailing = editPill(look) },
        column({ section(look, kind.toUpper() + " ADMINS"),
            card(look,
                { listRow(look,
                      { .lead = icon("person_add_alt_1_outlined", 17, look.accent),
                          .title = "Add Admin",
                          .color = look.accent,
                          .tap = tap }),
                    listRow(look,
                        { .lead = avatar("Y", { 0x60A5FA, 0x3B82F6 }),
                            .title = "You",
                            .trailing = remark(look, "owner"),
                            .height = 40 }) }),
            padded({ 20, 6, 20, 0 },
                words("You can add admins to help you manage your " + kind + ".",
                    look.style(8.5, 400, look.muted), Lines::Wrapped)) }));
}

// Typing and result share the factor 2.2 * tap, which reaches 1 at about 0.45, so the bot's row
// comes up along with the text and is there before the later part of the tap. At a tap of 0.5 the
// factor is 1.1, so typed() and faded() have to cope with values above 1.
Piece tgSearchScreen(const QString& botId, const QString& bot, bool isChannel, bool dark, qreal tap)
{
    const auto look = lists(dark);
    return page(look, { .title = isChannel ? "Subscribers" : "Members", .lead = "close_rounded" },
        column({ searchField(look, typed(botId, 2.2 * tap)), section(look, "GLOBAL SEARCH"),
            faded(2.2 * tap,
                card(look,
                    { listRow(look,
                        { .lead = botAvatar(bot), .title = bot, .height = 44, .tap = tap }) })) }));
}

Piece tgRightsScreen(
    const QString& botId, const QString& bot, bool isChannel, bool saves, bool dark, qreal tap)
{
    const auto look = lists(dark);
    const Piece who = row(
        { botAvatar(bot, 34), column({ name(look, bot), remark(look, botId) }).growing() }, 10);
    // `tap` goes to both the rights and the button, but `saves` lets just one of them use it, so
    // there is a single finger on the screen.
    const Piece rights
        = isChannel ? channelRights(look, saves, tap) : groupRights(look, saves, tap);
    const Piece save = button(look,
        { .label = "Save Changes",
            .fill = look.accent,
            .height = 34,
            .radius = 17,
            .size = 12,
            .tap = saves ? tap : 0,
            .finger = { .right = 4 } });
    // The button is a layer over the page and not the end of its column, so it stays 10 above the
    // bottom however tall the card of rights is.
    return layers({ page(look, { .title = "Admin", .lead = "close_rounded" },
                        column({ card(look, { padded({ 8, 8, 8, 8 }, who) }),
                            section(look, "WHAT CAN THIS ADMIN DO?"), rights })),
        at({ .left = 12, .right = 12, .bottom = 10 }, save) });
}

Piece tgBotStartScreen(const QString& bot, bool isStarted, bool dark, qreal tap)
{
    const auto look = chats(dark);
    const Header header { .title = bot, .sub = "bot", .trailing = botAvatar(bot, 28) };
    // Before the start, the button floats over the wallpaper and the chat has no field for
    // messages.
    if (!isStarted) {
        const Piece start = startButton(look, 36, 18, tap, { .right = 40 });
        return layers(
            { chat(look, header,
                  introduction(look, botAvatar(bot, 40), name(look, bot), "What can this bot do?")),
                at({ .left = 10, .right = 10, .bottom = 10 }, start) });
    }
    const Piece reply
        = box({ .width = 150, .padding = { 8, 8, 8, 8 }, .fill = look.incoming, .radius = 12 },
            row({ lines(look, { 120, 80 }), space() }));
    // The command fades in until a tap of 0.5. The reply starts at 0.4 and is complete at 0.9, so
    // it comes second with a short overlap. Before 0.4 its value is negative: a tap of 0.2 gives
    // -0.4.
    return chat(look, header,
        conversation({ faded(2 * tap, sent(look, "/start")), faded(2 * (tap - 0.4), reply) }, 8),
        messageField(look, {}, 0));
}

// The last parameter has no name because the picture doesn't change with it; it keeps the
// signature in line with the other screens.
Piece tgStartSentScreen(const QString& chat, bool dark, qreal)
{
    const auto look = chats(dark);
    const Piece sent = box({ .padding = { 12, 8, 12, 8 }, .fill = look.incoming, .radius = 12 },
        row({ words("/start", look.style(15, 600, look.accent)),
                icon("done_all_rounded", 16, readTick) },
            8));
    return telegram::chat(
        look, { .title = chat }, conversation({ sent }, 10), messageField(look, {}, 0));
}

}

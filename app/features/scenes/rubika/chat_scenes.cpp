#include "core/text/text.h"
#include "features/scenes/drawing/examples.h"
#include "features/scenes/rubika/rubika.h"
#include "features/scenes/rubika/rubika_kit.h"

namespace palindorvex::scenes {

using namespace rubika;

namespace {

SceneMoves addToChannel(const QString& botId, const QString& bot)
{
    const auto chat = exampleChat(true);
    return {
        { text(
              "در روبیکا آیدی ربات (پایین) را جستجو کنید، ربات را باز کنید و بالای صفحه روی نام آن بزنید.",
              "In Rubika, search for the bot's ID (below), open the bot and tap its name at the top."),
            rubikaBotChatScreen,
            RubikaBotChat { .name = bot, .isStarted = true, .tapsName = true } },
        { text("افزودن به گروه یا کانال را بزنید.",
              "Tap «افزودن به گروه یا کانال» (add to group or channel)."),
            rubikaProfileScreen, RubikaProfile { RubikaProfile::AddTo, bot, botId } },
        { text("کانال خودتان را انتخاب کنید.", "Pick your channel."), rubikaPickChatScreen, bot,
            chat, false },
        { text("در پنجره ای که باز می شود، افزودن ربات را بزنید.",
              "In the window that opens, tap «افزودن ربات» (add bot)."),
            rubikaPickChatScreen, bot, chat, true },
    };
}

SceneMoves addToGroup(const QString& botId, const QString& bot)
{
    const auto chat = exampleChat(false);
    const RubikaSearch search {
        .query = botId, .name = bot, .avatar = botPicture(bot, 32), .title = "افزودن اعضا"
    };
    return {
        { text("گروه را در روبیکا باز کنید و بالای صفحه روی نام آن بزنید.",
              "Open the group in Rubika and tap its name at the top."),
            rubikaChatScreen, chat },
        { text("افزودن عضو را بزنید.", "Tap «افزودن عضو» (add member)."), rubikaProfileScreen,
            RubikaProfile { RubikaProfile::AddMember, chat, {} } },
        { text("آیدی ربات (پایین) را جستجو کنید و ربات را بزنید.",
              "Search for the bot's ID (below) and tap the bot."),
            rubikaSearchScreen, search },
    };
}

SceneMoves promoteInChannel(const QString& bot)
{
    return {
        { text("کانال را باز کنید، روی نام آن بزنید و بعد مدیران را بزنید.",
              "Open the channel, tap its name, then tap «مدیران» (admins)."),
            rubikaProfileScreen, RubikaProfile { RubikaProfile::Admins, exampleChat(true), {} } },
        { text("افزودن مدیر را بزنید.", "Tap «افزودن مدیر» (add admin)."), rubikaAdminsScreen },
        { text("ربات را از لیست انتخاب کنید.", "Pick the bot from the list."),
            rubikaAdminPickScreen, bot },
        { text(
              "ارسال پیام، ویرایش پیام های دیگران و حذف پیام های دیگران روشن (آبی) باشند. بعد تیک بالای صفحه را بزنید.",
              "Sending, editing others' and deleting others' messages should be on (blue). Then tap the tick at the top."),
            rubikaRightsScreen, bot, true },
    };
}

SceneMoves promoteInGroup(const QString& bot)
{
    const auto chat = exampleChat(false);
    return {
        { text("در همان صفحه گروه، روی ربات در لیست اعضا بزنید.",
              "On the same group page, tap the bot in the member list."),
            rubikaProfileScreen, RubikaProfile { RubikaProfile::Bot, chat, bot } },
        { text("ارتقاء به مدیر را بزنید.", "Tap «ارتقاء به مدیر» (make admin)."),
            rubikaProfileScreen, RubikaProfile { RubikaProfile::Promote, chat, bot } },
        { text("حذف پیام ها روشن (آبی) باشد. بعد تیک بالای صفحه را بزنید.",
              "Deleting messages should be on (blue). Then tap the tick at the top."),
            rubikaRightsScreen, bot, false },
    };
}

/// The list of rights. Those that the bot needs are on, and lit until the finger comes to save
/// them.
Piece rightsOf(const Look& look, bool isChannel, qreal tap)
{
    const QStringList names = isChannel
        ? QStringList { "تغییر اطلاعات کانال", "ارسال پیام", "ویرایش پیام های دیگران",
              "حذف پیام های دیگران", "دعوت کاربران از طریق لینک", "افزودن کاربران", "مشاهده اعضا" }
        : QStringList { "تغییر اطلاعات گروه", "حذف پیام ها", "محروم کردن کاربران",
              "دعوت کاربران از طریق لینک", "سنجاق کردن پیام ها", "افزودن مدیران جدید",
              "تغییر دسترسی اعضای گروه" };
    const QStringList needed = names.mid(1, isChannel ? 3 : 1);
    Pieces rights;
    for (const auto& name : names) {
        const bool isOn = needed.contains(name);
        rights.append(listRow(look,
            { .title = name,
                .trailing = toggle(look, isOn),
                .fill = mixed(look.row, look.accent, isOn ? 0.1 * (1 - lit(tap)) : 0),
                .height = 26 }));
    }
    return column(rights);
}

/// The row of a chat that doesn't matter, with grey lines in place of its name.
Piece otherChat(const Look& look, qreal width)
{
    return otherRow(look, 40, column({ lines(look, { width }, 7), lines(look, { 40 }, 5) }, 5));
}

Piece confirmation(const Look& look, const QString& bot, const QString& chat, qreal tap)
{
    const auto said = look.style(9.5);
    const Piece question
        = column({ words("آیا از افزودن " + bot + " به", said, Lines::Wrapped),
                     row({ words(chat, look.style(9.5, 800)), words("اطمینان دارید؟", said) }, 3) },
            2);
    const auto answer = [&](const QString& label, qreal tap) {
        return button(look,
            { .label = label,
                .color = look.accent,
                .fill = Qt::transparent,
                .pressed = faint(look.accent, 0.16),
                .height = 22,
                .radius = 6,
                .size = 10,
                .weight = 700,
                .tap = tap });
    };
    const Piece answers = reading(
        Qt::LeftToRight, row({ answer("افزودن ربات", tap), answer("لغو", 0), space() }, 12));
    return popup(look,
        column({ words("افزودن ربات", look.style(12, 800)), gap(6), question, gap(10), answers }),
        { 14, 12, 14, 8 });
}

}

SceneMoves rubikaAddMoves(const QString& botId, const QString& bot, bool isChannel)
{
    return isChannel ? addToChannel(botId, bot) : addToGroup(botId, bot);
}

SceneMoves rubikaAdminMoves(const QString& bot, bool isChannel)
{
    return isChannel ? promoteInChannel(bot) : promoteInGroup(bot);
}

SceneMoves rubikaPersonMoves(const QString& bot)
{
    return {
        { text("او لینک را باز می کند و شروع را می زند.", "They open the link and tap Start."),
            rubikaBotChatScreen, RubikaBotChat { .name = bot } },
        { text("تمام. حالا ربات می تواند به او پیام بدهد.",
              "That's it: the bot can now message them."),
            rubikaBotChatScreen, RubikaBotChat { .name = bot, .isStarted = true } },
    };
}

Piece rubikaChatScreen(const QString& group, bool dark, qreal tap)
{
    const auto look = chats(dark);
    return chat(look,
        { .avatar = chatPicture(group, 30), .title = group, .sub = "۱ عضو", .tap = tap },
        { dayPill(look, "۱۵ آبان"), dayPill(look, "گروه ایجاد شد") }, messageField(look));
}

Piece rubikaAdminsScreen(bool dark, qreal tap)
{
    const auto look = pages(dark);
    return page(look, { .title = "مدیران", .action = "search_rounded" },
        column({ tappedRow(look,
                     { .lead = icon("add_moderator_outlined", 16, look.accent),
                         .title = "افزودن مدیر",
                         .color = look.accent,
                         .tap = tap,
                         .finger = { .left = 110 } }),
            listRow(look, { .lead = yourPicture(30), .title = "شما", .sub = "مالک", .height = 40 }),
            gap(3),
            remark(look,
                "شما می توانید مدیرانی را به کانال خود اضافه کنید تا در مدیریت آن به شما کمک کنند.") }));
}

Piece rubikaAdminPickScreen(const QString& bot, bool dark, qreal tap)
{
    const auto look = pages(dark);
    return page(look, { .title = "افزودن مدیر", .action = "search_rounded" },
        column({ tappedRow(look, botRow(bot, 32, tap, { .left = 40 })) }));
}

Piece rubikaRightsScreen(const QString& bot, bool isChannel, bool dark, qreal tap)
{
    const auto look = pages(dark);
    const Piece question = layers({ box({ .fill = look.row }),
        padded({ 12, 6, 12, 2 },
            row({ words(
                      "این مدیر چه کارهایی می تواند انجام دهد؟", look.style(9.5, 700, look.accent)),
                space() })) });
    return page(look, { .title = "اختیارات مدیر", .action = "check_rounded", .tap = tap },
        column(
            { listRow(look, botRow(bot, 30)), gap(6), question, rightsOf(look, isChannel, tap) }));
}

Piece rubikaPickChatScreen(
    const QString& bot, const QString& chat, bool confirms, bool dark, qreal tap)
{
    const auto look = pages(dark);
    const Piece own = tappedRow(look,
        { .lead = chatPicture(chat, 28),
            .title = chat,
            .sub = "۱ مشترک",
            .height = 40,
            .tap = confirms ? 0 : tap,
            .finger = { .left = 120 } });
    const Piece list = page(look, { .title = "انتخاب گفتگو" },
        layers({ box({ .fill = look.row }),
            column({ strip(look, "گروه ها"), otherChat(look, 90), own, otherChat(look, 70),
                otherChat(look, 80) }) }));
    if (!confirms)
        return list;
    return layers({ dimmed(list),
        at({ .left = 16, .top = 104, .right = 16 }, confirmation(look, bot, chat, tap)) });
}

Piece rubikaStartSentScreen(bool isChannel, const QString& name, bool dark, qreal)
{
    const auto look = chats(dark);
    const Piece start
        = isChannel ? bubble(look, { .text = "/start", .header = name }) : sent(look, "/start");
    return chat(look,
        { .avatar = chatPicture(name, 30), .title = name, .sub = isChannel ? "۲ مشترک" : "۲ عضو" },
        { dayPill(look, "امروز"), start }, isChannel ? broadcastField(look) : messageField(look));
}

}

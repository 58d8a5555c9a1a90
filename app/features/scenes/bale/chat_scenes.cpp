#include "core/text/text.h"
#include "features/scenes/bale/bale.h"
#include "features/scenes/bale/bale_kit.h"
#include "features/scenes/drawing/examples.h"

namespace palindorvex::scenes {

using namespace bale;

namespace {

QString members(bool isChannel) { return isChannel ? "۱۲۴۰ عضو" : "۸۶ عضو"; }

Header botHeader(const QString& bot)
{
    return { .title = bot, .sub = "بازو", .avatar = botAvatar(bot, 28) };
}

Piece profileHeader(const Look& look, bool isChannel, const QString& chat)
{
    const Piece name = column({ words(chat, look.style(look.titleSize, 700, look.barText)),
        words(members(isChannel), look.style(look.subSize, 400, look.barMuted)) });
    return box({ .height = 74, .padding = { look.side, 0, look.side, 0 }, .fill = look.bar },
        column(
            { row({ dots(), space(), back() }), row({ chatAvatar(chat, 32), name.growing() }, 9) },
            3));
}

Piece adminsPage(const Look& look, const QString& bot, BaleAdmins target, qreal tap)
{
    const bool hasBot = target != BaleAdmins::Add;
    const Piece menu
        = touched(icon("more_vert_rounded", 17, look.muted), target == BaleAdmins::Dots ? tap : 0);
    const Piece botRow = listRow(look,
        { .lead = botAvatar(bot, 32),
            .title = bot,
            .sub = "بازو",
            .trailing = menu,
            .height = 46 });
    return page(look, { .title = "مدیران" },
        column({ listRow(look,
                     { .lead = icon("person_add_alt_1_outlined", 18, look.accent),
                         .title = "افزودن مدیر جدید",
                         .color = look.accent,
                         .height = 40,
                         .tap = hasBot ? 0 : tap,
                         .finger = { .left = 80 } }),
            band(look, "لیست مدیران", hasBot ? "۲ نفر" : "۱ نفر"),
            listRow(look,
                { .lead = avatar("ش", { 0x38BDF8, 0x2563EB }, 32),
                    .title = "شما",
                    .sub = "برخط",
                    .trailing = words("مالک", look.style(9, 500, look.muted)),
                    .height = 46 }),
            hasBot ? botRow : Piece() }));
}

Piece botMenu(Look look, bool isChannel, qreal tap)
{
    look.hasRowLines = false;
    const auto item
        = [&](const QString& sign, const QString& label, const QColor& color, qreal tap = 0) {
              return touched(listRow(look,
                                 { .lead = icon(sign, 15, color),
                                     .title = label,
                                     .color = color,
                                     .fill = mixed(look.row, look.accent, 0.13 * lit(tap)),
                                     .height = 34 }),
                  tap, { .left = 0 });
          };
    return popup(look,
        column({ item("edit_outlined", "ویرایش مجوزها", look.text),
            item("visibility_outlined", "تغییر دسترسی بازو", look.text, tap),
            item("person_remove_outlined", isChannel ? "حذف از مدیران کانال" : "حذف از مدیران گروه",
                QColor(0xE1, 0x1D, 0x48)) }));
}

Piece accessDialog(const Look& look, const QString& bot, qreal tap)
{
    const Button all {
        .label = "همه پیام ها",
        .color = look.accent,
        .fill = look.page,
        .pressed = mixed(look.page, look.accent, 0.18),
        .border = look.accent,
        .weight = 700,
        .tap = tap,
        .finger = { .left = -7 },
    };
    const Button mentions { .label = "فقط منشن ها",
        .fill = mixed(look.accent, look.toggle.off, 0.6 * lit(tap)),
        .weight = 700 };
    return popup(look,
        column({ centred(words("دسترسی بازو", look.style(12.5, 700))), separator(look),
                   centred(words("بازوی " + bot + " به کدام پیام ها دسترسی داشته باشد؟",
                       look.style(10.5), Lines::Centred)),
                   row({ button(look, all).growing(), button(look, mentions).growing() }, 8) },
            10),
        { 12, 12, 12, 12 });
}

Piece tickBox(const Look& look, bool isTicked, qreal tap)
{
    return touched(box({ .width = 17,
                           .height = 17,
                           .fill = isTicked ? look.accent : QColor(Qt::transparent),
                           .radius = 5,
                           .border = isTicked ? look.accent : look.muted,
                           .borderWidth = 1.5 },
                       isTicked ? icon("check_rounded", 13, Qt::white) : Piece()),
        tap);
}

using Right = std::pair<const char*, bool>;

QList<Right> rights(bool isChannel)
{
    const QList<Right> sending { { "ارسال پیام", true }, { "ارسال رسانه", true },
        { "ارسال استیکر و گیف", true }, { "ارسال پیوند", true } };
    const QList<Right> ofChannel { { "ویرایش پیام های دیگران", true }, { "حذف پیام", true },
        { "مشاهده لیست اعضا", false } };
    const QList<Right> ofGroup { { "حذف پیام ها", true }, { "افزودن اعضا", false },
        { "حذف اعضا", false } };
    return sending + (isChannel ? ofChannel : ofGroup);
}

}

SceneMoves baleStartMoves(const QString& botId, const QString& bot)
{
    return {
        { text("در بله آیدی بازو را جستجو کنید و بازو را باز کنید.",
              "In Bale, search for the bot's ID and open it."),
            baleSearchScreen, botId, bot },
        { text("پایین صفحه روی شروع بزنید.", "Tap Start at the bottom."), baleBotChatScreen, bot,
            false },
    };
}

SceneMoves baleAdminMoves(const QString& botId, const QString& bot, bool isChannel)
{
    const auto chat = exampleChat(isChannel);
    const auto open = isChannel ? text("کانال را در بله باز کنید و بالای صفحه روی نام آن بزنید.",
                                      "Open the channel in Bale and tap its name at the top.")
                                : text("گروه را در بله باز کنید و بالای صفحه روی نام آن بزنید.",
                                      "Open the group in Bale and tap its name at the top.");
    return {
        { open, baleChatScreen, isChannel, chat },
        { text("روی مدیران بزنید.", "Tap Admins."), baleProfileScreen, isChannel, chat },
        { text("روی افزودن مدیر جدید بزنید.", "Tap Add a new admin."), baleAdminsScreen, bot,
            isChannel, BaleAdmins::Add },
        { text("آیدی بازو (پایین) را جستجو کنید، تیکش را بزنید و افزودن مدیر را بزنید.",
              "Search for the bot's ID (below), tick it and tap Add admin."),
            baleAdminSearchScreen, botId, bot },
    };
}

SceneMoves baleRightsMoves(const QString& bot, bool isChannel)
{
    return {
        { text("دسترسی های ارسال خودشان روشن هستند. فقط دکمه سبز پایین را بزنید.",
              "The sending rights are already on. Just tap the green button at the bottom."),
            baleRightsScreen, bot, isChannel },
        { text("در لیست مدیران، سه نقطه کنار بازو را بزنید.",
              "In the admins list, tap the three dots next to the bot."),
            baleAdminsScreen, bot, isChannel, BaleAdmins::Dots },
        { text("تغییر دسترسی بازو را بزنید.", "Tap Change bot access."), baleAdminsScreen, bot,
            isChannel, BaleAdmins::Menu },
        { text("همه پیام ها را بزنید، نه فقط منشن ها.", "Tap All messages, not Mentions only."),
            baleAdminsScreen, bot, isChannel, BaleAdmins::Dialog },
    };
}

SceneMoves balePersonMoves(const QString& bot)
{
    return {
        { text("او لینک را باز می کند و شروع را می زند.", "They open the link and tap Start."),
            baleBotChatScreen, bot, false },
        { text("تمام. حالا بازو می تواند به او پیام بدهد.", "Done. Now the bot can message them."),
            baleBotChatScreen, bot, true },
    };
}

Piece baleSearchScreen(const QString& botId, const QString& bot, bool dark, qreal tap)
{
    const auto look = palette(dark);
    return search(look, botId, "نتایج جستجو",
        listRow(look,
            { .lead = botAvatar(bot, 32),
                .title = bot,
                .sub = "بازو",
                .height = 46,
                .tap = tap,
                .finger = { .left = 30 } }),
        tap);
}

Piece baleBotChatScreen(const QString& bot, bool isStarted, bool dark, qreal tap)
{
    const auto look = palette(dark);
    if (!isStarted)
        return newChat(look, botHeader(bot), tap);
    const Piece started = centred(row({ icon("check_circle_rounded", 16, look.accent),
                                          words("شروع شد", look.style(11, 700, look.accent)) },
        5));
    return chat(look, botHeader(bot), { sent(look, "/start"), faded(lit(tap), started) });
}

Piece baleStartSentScreen(const QString& chat, bool dark, qreal)
{
    const auto look = palette(dark);
    return bale::chat(look,
        { .title = chat, .sub = members(false), .avatar = chatAvatar(chat, 28) },
        { sent(look, "/start") });
}

Piece baleChatScreen(bool isChannel, const QString& chat, bool dark, qreal tap)
{
    const auto look = palette(dark);
    const qreal width = phone.width() - 16;
    return page(look,
        { .title = chat, .sub = members(isChannel), .avatar = chatAvatar(chat, 28), .tap = tap },
        wallpaper(look,
            conversation(
                { atEnd(post(look, { 0.8 * width, 66 })), atEnd(post(look, { 0.6 * width, 40 })),
                    atEnd(post(look, { 0.8 * width, 84 })) },
                8)));
}

Piece baleProfileScreen(bool isChannel, const QString& chat, bool dark, qreal tap)
{
    const auto look = palette(dark);
    const auto tab = [&](const QString& label, bool isOpen = false) {
        return centred(
            words(label, look.style(10.5, isOpen ? 700 : 500, isOpen ? look.text : look.muted)))
            .growing();
    };
    return screen(look, profileHeader(look, isChannel, chat),
        column({ listRow(look,
                     { .lead = icon("notifications_none_rounded", 18, look.text),
                         .title = "اعلان ها",
                         .trailing = toggle(look, 1),
                         .height = 40 }),
            listRow(look,
                { .lead = icon("person_outline_rounded", 18, look.text),
                    .title = "مدیران",
                    .height = 40,
                    .tap = tap,
                    .finger = { .left = 120 } }),
            band(look),
            box({ .height = 32 }, row({ tab("اعضا", true), tab("ویدئو"), tab("پیوند") })),
            otherRow(look, 38, lines(look, { 90 })), otherRow(look, 38, lines(look, { 70 })) }));
}

Piece baleAdminsScreen(const QString& bot, bool isChannel, BaleAdmins target, bool dark, qreal tap)
{
    const auto look = palette(dark);
    const Piece admins = adminsPage(look, bot, target, tap);
    if (target == BaleAdmins::Menu) {
        return layers({ admins,
            at({ .left = 8, .top = 150, .right = phone.width() - 158 },
                botMenu(look, isChannel, tap)) });
    }
    if (target == BaleAdmins::Dialog) {
        return layers({ dimmed(admins),
            at({ .left = 18, .top = 110, .right = 18 }, accessDialog(look, bot, tap)) });
    }
    return admins;
}

Piece baleAdminSearchScreen(const QString& botId, const QString& bot, bool dark, qreal tap)
{
    const auto look = palette(dark);
    const qreal tick = std::min(1.0, 1.8 * tap);
    const qreal press = std::max(0.0, (tap - 0.55) / 0.45);
    const bool isTicked = tick > 0.55;
    const Piece found = listRow(look,
        { .lead = row({ tickBox(look, isTicked, press > 0 ? 0 : tick), botAvatar(bot, 32) }, 10),
            .title = bot,
            .sub = "بازو",
            .fill = mixed(look.page, look.accent, isTicked ? 0.12 : 0),
            .height = 48 });
    const Piece add = button(look,
        { .label = "افزودن مدیر",
            .fill = isTicked ? look.accent : look.toggle.off,
            .size = 12,
            .weight = 700,
            .tap = press,
            .finger = { .left = 4 } });
    return layers(
        { search(look, botId, "مخاطبین شما", padded({ 6, 4, 6, 0 }, clipped(found, 12)), tap),
            at({ .left = 12, .right = 12, .bottom = 12 }, add) });
}

Piece baleRightsScreen(const QString& bot, bool isChannel, bool dark, qreal tap)
{
    const auto look = palette(dark);
    Pieces rows { listRow(look,
                      { .lead = botAvatar(bot, 28), .title = bot, .sub = "بازو", .height = 42 }),
        band(look) };
    for (const auto& [title, isOn] : rights(isChannel)) {
        // The rights that are on are lit until the finger comes.
        rows.append(listRow(look,
            { .title = title,
                .trailing = toggle(look, isOn),
                .fill = mixed(look.row, look.accent, isOn ? 0.09 * (1 - lit(tap)) : 0),
                .height = 27 }));
    }
    const Piece save = button(look,
        { .label = isChannel ? "ثبت تغییرات" : "تایید",
            .fill = look.accent,
            .height = 30,
            .radius = 15,
            .size = 12,
            .weight = 700,
            .tap = tap,
            .finger = { .left = 4 } });
    return layers({ page(look, { .title = "مجوز مدیر" }, column(rows)),
        at({ .left = 12, .right = 12, .bottom = 8 }, save) });
}

}

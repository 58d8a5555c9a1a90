#include "features/scenes/rubika/rubika.h"
#include "features/scenes/rubika/rubika_kit.h"

namespace palindorvex::scenes {

using namespace rubika;

namespace {

struct Action {
    const char* icon;
    const char* label;
};
constexpr Action mute { "notifications_rounded", "بی صدا کردن" };
constexpr Action messages { "chat_bubble_rounded", "پیام ها" };
constexpr Action leave { "logout_rounded", "ترک کردن" };
constexpr Action call { "graphic_eq_rounded", "گفتگوی گروهی" };

struct Head {
    Piece avatar;
    QString name;
    QString sub;
    QList<Action> actions;
    bool isEditable = true;
};

Piece actionTile(const Look& look, const Action& action)
{
    const Piece content = column({ centred(icon(action.icon, 12, Qt::white)),
        centred(words(action.label, look.style(7, 500, Qt::white))) });
    return box(
        { .height = 34, .fill = shade(look.dark, 0xFFA8C8E4, 0xFF29425A), .radius = 7 }, content)
        .growing();
}

Piece headOf(const Look& look, const Head& head)
{
    Pieces actions;
    for (const auto& action : head.actions)
        actions.append(actionTile(look, action));
    const Piece top = row(
        { back(look), gap(14), head.isEditable ? icon("edit_outlined", 14, look.text) : Piece(),
            space(), head.isEditable ? icon("more_vert_rounded", 16, look.text) : Piece() });
    return layers({ box({ .fill = look.bar }),
        padded({ 10, 6, 10, 8 },
            column(
                { top, centred(head.avatar), gap(3), centred(words(head.name, look.style(12, 800))),
                    centred(words(head.sub, look.style(8.5, 500, look.muted))), gap(6),
                    row(actions, 5) })) });
}

Piece admins(const Look& look) { return icon("shield_outlined", 16, look.muted); }

Piece botPage(const Look& look, const RubikaProfile& profile, qreal tap)
{
    const Head head { .avatar = botPicture(profile.name, 50),
        .name = profile.name,
        .sub = "ربات",
        .actions = { { "back_hand_rounded", "توقف" }, { "share_rounded", "به اشتراک گذاری" }, mute,
            messages },
        .isEditable = false };
    return column({ headOf(look, head), gap(6),
        listRow(look,
            { .title = "@" + profile.bot,
                .sub = "نام کاربری",
                .trailing = icon("qr_code_rounded", 16, look.accent) }),
        gap(6),
        tappedRow(look,
            { .lead = icon("group_add_outlined", 16, look.muted),
                .title = "افزودن به گروه یا کانال",
                .height = 32,
                .tap = tap,
                .finger = { .left = 70 } }),
        remark(look, "این ربات می تواند یک گروه یا کانال را مدیریت کند.") });
}

Piece channelPage(const Look& look, const RubikaProfile& profile, qreal tap)
{
    const Head head { .avatar = chatPicture(profile.name, 50),
        .name = profile.name,
        .sub = "کانال خصوصی",
        .actions = { leave, mute, call } };
    return column({ headOf(look, head), gap(6),
        listRow(look,
            { .lead = icon("group_outlined", 16, look.muted),
                .title = "مشترکین",
                .trailing = words("۲", look.style(10, 500, look.accent)),
                .height = 32 }),
        tappedRow(look,
            { .lead = admins(look),
                .title = "مدیران",
                .height = 32,
                .tap = tap,
                .finger = { .left = 110 } }),
        listRow(look,
            { .lead = icon("tune_rounded", 16, look.muted),
                .title = "تنظیمات کانال",
                .height = 32 }) });
}

/// The group's page, down to the place in the list of members where the bot comes.
Piece groupPage(const Look& look, const RubikaProfile& profile, bool hasBot, qreal tap)
{
    const Head head { .avatar = chatPicture(profile.name, 50),
        .name = profile.name,
        .sub = hasBot ? "۲ عضو" : "۱ عضو",
        .actions = { leave, call, mute, messages } };
    const Row add { .lead = icon("person_add_alt_1_outlined", 16, look.accent),
        .title = "افزودن عضو",
        .color = look.accent,
        .height = 32,
        .tap = hasBot ? 0 : tap,
        .finger = { .left = 110 } };
    return column({ headOf(look, head), gap(6),
        listRow(look, { .lead = admins(look), .title = "مدیران", .height = 32 }),
        hasBot ? listRow(look, add) : tappedRow(look, add),
        listRow(look,
            { .lead = yourPicture(28),
                .title = "شما",
                .sub = "آنلاین",
                .trailing = words("مالک", look.style(9, 500, look.accent)),
                .subColor = look.accent,
                .height = 38 }) });
}

Piece memberMenu(const Look& look, qreal tap)
{
    auto plain = look;
    plain.hasRowLines = false;
    plain.rowSize = 10;
    plain.side = 8;
    const Piece promote = listRow(plain,
        { .lead = icon("shield_outlined", 14, look.text),
            .title = "ارتقاء به مدیر",
            .height = 30,
            .tap = tap,
            .finger = { .left = 10 } });
    const Piece remove = listRow(plain,
        { .lead = icon("remove_circle_outline_rounded", 14, red),
            .title = "حذف از گروه",
            .color = red,
            .height = 30 });
    return box({ .width = 150 }, popup(look, column({ promote, remove }), { 4, 4, 4, 4 }));
}

/// The page while the bot's menu is open: everything but the bot's row and the menu is dimmed.
Piece promoting(
    const Look& look, const Piece& page, const Piece& above, const QString& bot, qreal tap)
{
    const Piece chosen = layers({ listRow(look, botRow(bot, 28)),
        at({ .right = 6, .bottom = 42 }, memberMenu(look, tap)) });
    const qreal top = above.sizeIn(phone.width()).height();
    return layers({ dimmed(page), reading(look.direction, column({ gap(top), chosen })) });
}

}

Piece rubikaProfileScreen(const RubikaProfile& profile, bool dark, qreal tap)
{
    const auto look = pages(dark);
    if (profile.step == RubikaProfile::AddTo)
        return screen(look, {}, botPage(look, profile, tap));
    if (profile.step == RubikaProfile::Admins)
        return screen(look, {}, channelPage(look, profile, tap));
    if (profile.step == RubikaProfile::AddMember)
        return screen(look, {}, groupPage(look, profile, false, tap));
    const bool isPromoted = profile.step == RubikaProfile::Promote;
    const Piece above = groupPage(look, profile, true, 0);
    const Piece page = screen(look, {},
        column({ above,
            listRow(look, botRow(profile.bot, 28, isPromoted ? 0 : tap, { .left = 110 })) }));
    return isPromoted ? promoting(look, page, above, profile.bot, tap) : page;
}

}

/*
 * Draws the Eitaa screens for making the gateway's account an administrator of a channel and for
 * giving it its rights. eitaaSenderMoves() leads from the channel through its information, its
 * settings and its administrators to the search for the account; eitaaRightsMoves() then stays on
 * one screen and takes it through three steps. Each screen builds its pieces anew from the theme
 * and the progress of the tap, and shows that tap on what the caption names. The helpers at the
 * top draw rows and fields that the screens here need besides those of the kit.
 */
#include "core/text/text.h"
#include "features/scenes/drawing/examples.h"
#include "features/scenes/eitaa/eitaa.h"
#include "features/scenes/eitaa/eitaa_kit.h"

namespace palindorvex::scenes {

using namespace eitaa;

namespace {

constexpr auto subscribers = "۱۲۴۰ مشترک";

/// A post in a channel. It stands at the left, as all received messages do.
Piece channelPost(const Look& look, qreal share, qreal height)
{
    // The share is of the phone's width less 16: on a phone 216 wide, 0.78 would give a post 156
    // wide.
    return atEnd(post(look, { share * (phone.width() - 16), height }));
}

Piece tabs(const Look& look)
{
    const auto tab = [&](const QString& label, int weight, const QColor& color) {
        return centred(words(label, look.style(10, weight, color))).growing();
    };
    return box({ .height = 28 },
        row({ tab("رسانه", 700, look.accent), tab("فایل", 500, look.muted),
            tab("لینک", 500, look.muted) }));
}

Piece media(const Look& look)
{
    const Piece picture = icon("image_outlined", 22, mixed(look.placeholder, look.muted, 0.5));
    const Piece tile = box({ .height = 78, .fill = look.placeholder }, picture).growing();
    return padded({ 4, 0, 4, 0 }, row({ tile, tile, tile }, 4));
}

// Draws a bordered field whose text is already there; nothing is typed into it. With `isHint`, the
// text takes the muted colour that marks an empty field.
Piece field(const Look& look, const QString& text, bool isHint = false)
{
    const auto style = look.style(look.rowSize, 500, isHint ? look.muted : look.text);
    return box({ .height = 28, .padding = { 10, 0, 10, 0 }, .radius = 8, .border = look.divider },
        row({ words(text, style), space() }));
}

Piece nameAndPicture(const Look& look, const QString& name)
{
    const Piece picture = disc(36, QColor(0xC2541C), icon("add_a_photo_outlined", 17, Qt::white));
    return padded({ 12, 6, 12, 5 }, row({ picture, field(look, name).growing() }, 10));
}

Piece smallIcon(const Look& look, const QString& name) { return icon(name, 15, look.muted); }

Piece right(const Look& look, const QString& title)
{
    return listRow(look, { .title = title, .trailing = toggle(look, 0), .height = 23 });
}

/// The row of the right that holds three others. Its arrow shows whether those are unfolded.
Piece messageRights(const Look& look, bool isOpen, qreal tap)
{
    const QString arrow = isOpen ? "keyboard_arrow_up_rounded" : "keyboard_arrow_down_rounded";
    // The count of three out of three matches the three ticked rows that eitaaRightsScreen() adds
    // below this one, so change them together. The switch is on whether the group is open or
    // closed.
    return insetRow(look,
        { .title = "مدیریت پیام ها",
            .after = row({ words("۳/۳", look.style(9.5, 700)), icon(arrow, 14, look.text) }, 2),
            .trailing = toggle(look, 1),
            .height = 25,
            .weight = 700,
            .tap = tap,
            .finger = { .right = 40 } },
        6);
}

Piece ticked(const Look& look, const QString& title, qreal glow)
{
    // `glow` runs from 0 to 1 and scales both the size and the strength of the shadow: 0.5 gives 6
    // and 0.295, and 0 leaves no shadow.
    const Piece tick = box({ .width = 14,
                               .height = 14,
                               .fill = look.accent,
                               .radius = 3.5,
                               .shadow = 12 * glow,
                               .shadowColor = faint(look.accent, 0.59 * glow) },
        icon("check_rounded", 11, Qt::white));
    return box({ .height = 21, .padding = { 12, 0, 20, 0 } },
        row({ tick, words(title, look.style(9.5)), space() }, 8));
}

}

SceneMoves eitaaSenderMoves()
{
    // The first three screens get this one name, so the channel stays the same from its chat to
    // its settings.
    const auto channel = exampleChat(true);
    // The captions quote the Persian labels in both languages, because the screens are in Persian
    // for everyone. A quoted label must stay equal to the text that its screen draws.
    return {
        { text("کانال خود را در ایتا باز کنید و روی نام آن بزنید.",
              "Open your channel in Eitaa and tap its name."),
            eitaaChannelScreen, channel },
        { text("در «اطلاعات کانال»، مداد بالای صفحه را بزنید.",
              "In “اطلاعات کانال”, tap the pencil at the top."),
            eitaaInfoScreen, channel },
        { text("«مدیران» را بزنید.", "Tap “مدیران”."), eitaaEditScreen, channel },
        { text("دکمه گرد افزودن مدیر را بزنید.", "Tap the round add admin button."),
            eitaaAdminsScreen },
        { text("توومیرل را با جستجوی sender پیدا و انتخاب کنید.",
              "Search for sender and pick “توومیرل”."),
            eitaaAdminSearchScreen },
    };
}

SceneMoves eitaaRightsMoves()
{
    return {
        { text("روی «مدیریت پیام ها» بزنید تا باز شود.", "Tap “مدیریت پیام ها” to open it."),
            eitaaRightsScreen, 0 },
        { text("هر سه گزینه آن باید تیک داشته باشند.", "All three boxes in it must be ticked."),
            eitaaRightsScreen, 1 },
        { text("تیک بالای صفحه را بزنید تا ذخیره شود.", "Tap the tick at the top to save."),
            eitaaRightsScreen, 2 },
    };
}

Piece eitaaChannelScreen(const QString& name, bool dark, qreal tap)
{
    const auto look = messenger(dark);
    return chat(look,
        { .title = name,
            .sub = subscribers,
            .avatar = channelAvatar(name, 28),
            .actions = { action(look, "notifications_off_outlined"), action(look, "search_rounded"),
                action(look, "more_vert_rounded") },
            .tap = tap },
        { date(look, "امروز"), date(look, "کانال ایجاد شد"), channelPost(look, 0.78, 58),
            channelPost(look, 0.55, 38) },
        "اطلاع رسانی");
}

Piece eitaaInfoScreen(const QString& name, bool dark, qreal tap)
{
    const auto look = messenger(dark);
    const Piece link = listRow(look,
        { .lead = smallIcon(look, "link_rounded"),
            .title = channelAddress,
            .sub = "لینک",
            .height = 38 });
    const Piece notifications = listRow(look,
        { .lead = smallIcon(look, "notifications_none_rounded"),
            .title = "اعلان ها",
            .trailing = toggle(look, 1),
            .height = 30 });
    return page(look,
        { .title = "اطلاعات کانال",
            .lead = "close_rounded",
            .actions = { touched(action(look, "edit_outlined", 18), tap) } },
        column({ gap(10), centred(channelAvatar(name, 58)), gap(4),
            centred(words(name, look.style(13, 700))),
            centred(words(subscribers, look.style(9, 500, look.muted))), gap(4), link,
            notifications, band(look), tabs(look), media(look) }));
}

Piece eitaaEditScreen(const QString& name, bool dark, qreal tap)
{
    const auto look = messenger(dark);
    // The parameter `icon` hides the function icon() inside this lambda, so the drawing goes
    // through smallIcon().
    const auto item = [&](const QString& title, const QString& icon) {
        return listRow(look, { .lead = smallIcon(look, icon), .title = title, .height = 26 });
    };
    // The one row here that gets the tap, so it is an insetRow() among plain list rows. The gaps
    // of 2 around it keep its highlight off its neighbours.
    const Piece admins = insetRow(look,
        { .lead = smallIcon(look, "admin_panel_settings_outlined"),
            .title = "مدیران",
            .height = 30,
            .tap = tap,
            .finger = { .left = 110 } },
        6);
    // The last row borrows the colour of a switch that is off, the look's red, to mark deletion.
    return page(look, { .title = "ویرایش", .actions = { action(look, "check_rounded", 18) } },
        column({ nameAndPicture(look, name), padded({ 12, 0, 12, 6 }, field(look, "توضیحات", true)),
            band(look), listRow(look, { .title = "نوع کانال", .sub = "عمومی", .height = 34 }),
            listRow(look, { .title = "لینک های دعوت", .height = 26 }), gap(2), admins, gap(2),
            item("مشترکین", "people_outline_rounded"), item("کاربران حذف شده", "block_rounded"),
            band(look),
            listRow(
                look, { .title = "امضا کردن پیام ها", .trailing = toggle(look, 0), .height = 26 }),
            listRow(look, { .title = "حذف کانال", .color = look.toggle.off, .height = 26 }) }));
}

// Also serves as the dimmed background of eitaaAdminSearchScreen(), which passes a `tap` of 0 to
// keep the button at rest.
Piece eitaaAdminsScreen(bool dark, qreal tap)
{
    const auto look = messenger(dark);
    const Piece owner = listRow(look,
        { .lead = avatar("ش", { 0xF87171, 0xDC2626 }, 28),
            .title = "شما",
            .sub = "مالک",
            .height = 42 });
    return layers(
        { page(look, { .title = "مدیران" }, column({ searchField(look), band(look), owner })),
            floatingButton(look, "person_add_alt_1_outlined", 40, tap) });
}

Piece eitaaAdminSearchScreen(bool dark, qreal tap)
{
    const auto look = messenger(dark);
    const QString name = "sender";
    // Typing ends at about 0.45 of the tap, where 2.2 times the tap reaches 1. Below,
    // afterTyping() takes the press on the result from the same tap.
    const auto written = typed(name, 2.2 * tap);
    const Piece query = written.isEmpty()
        ? words("جستجو...", look.style(look.rowSize, 500, look.muted))
        : words(written, latin(look, 10.5));
    const Piece field = box({ .height = 39, .padding = { 12, 0, 12, 0 } },
        row({ query, space(), smallIcon(look, "close_rounded") }));
    const Piece result = insetRow(look,
        { .lead = gatewayLogo(28),
            .title = gatewayName,
            .sub = "@sender",
            .height = 40,
            .tap = afterTyping(tap),
            .finger = { .left = 70 } },
        6);
    // The comparison gives 0 or 1, so the result appears at once when the whole word is typed, not
    // bit by bit with the letters. It is in the column from the start.
    return layers({ dimmed(eitaaAdminsScreen(dark, 0), dark ? 130 : 90),
        at({ .left = 16, .top = 40, .right = 16, .bottom = 36 },
            popup(look,
                column({ field, separator(look), gap(6), faded(written == name, result) }))) });
}

Piece eitaaRightsScreen(int step, bool dark, qreal tap)
{
    auto look = messenger(dark);
    const Piece tick = step == 2 ? touched(icon("check_rounded", 18, look.accent), tap)
                                 : action(look, "check_rounded", 18);
    const Piece who = listRow(
        look, { .lead = gatewayLogo(28), .title = gatewayName, .sub = "آنلاین", .height = 40 });
    const Piece question = padded({ 12, 3, 12, 5 },
        words("این مدیر چه کارهایی می تواند انجام دهد؟", look.style(9.5, 700, look.accent)));

    // Must come after `who`, which is made with the look's usual row size. The rows of rights made
    // below get this smaller size.
    look.rowSize = 10;
    Pieces rights { who, question, right(look, "تغییر اطلاعات کانال"),
        messageRights(look, step > 0, step == 0 ? tap : 0) };
    // The boxes stay unfolded in steps 1 and 2, but they glow in step 1 alone, where the caption
    // speaks of them.
    if (step > 0) {
        for (const QString title : { "پست پیام", "ویرایش پیام های دیگران", "حذف پیام های دیگران" })
            rights.append(ticked(look, title, step == 1 ? lit(tap) : 0));
    }
    // These rights come after the boxes, so that the boxes stand right below the row they belong
    // to.
    for (const QString title :
        { "افزودن مشترکین", "ارسال پخش زنده", "سنجاق کردن پیام ها", "افزودن مدیران جدید" })
        rights.append(right(look, title));
    return page(look, { .title = "اختیارات مدیر", .actions = { tick } }, column(rights));
}

}

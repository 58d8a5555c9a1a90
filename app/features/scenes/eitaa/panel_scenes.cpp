/*
 * Draws the panel of the gateway's site and the captions for two tasks: making and copying a
 * token, and adding a channel and copying its number. Both begin at tovmirelPanelScreen(), whose
 * menu lights the item with the name that the move gives it. The first task goes on to the API
 * page before and after the token is made, the second to the form and then the table. The screens
 * share no state: a step number says which moment to draw, and `tap` how far the press or the
 * typing has come.
 */
#include "core/text/isolation.h"
#include "core/text/text.h"
#include "features/scenes/eitaa/eitaa.h"
#include "features/scenes/eitaa/site_kit.h"

// The screens of the panel on the gateway's site, where the user makes a token and adds a channel.
namespace palindorvex::scenes {

using namespace eitaa;

namespace {

constexpr auto token = "bot90574:8c2e6b1f0a93d7c4e5b28a6f1d09c7e4b2a";
// Both the label of a menu item and the name that eitaaSiteMoves() asks for. sideMenu() compares
// the two texts, so they must stay the same.
constexpr auto addChannel = "افزودن کانال جدید";

struct MenuItem {
    QString icon;
    QString label;
    bool isBelowAnother = false;
    // If this is left invalid, menuRow() uses the look's muted colour.
    QColor iconColor;
};

// The order is the one on the screen, so an item below another must follow its parent. Labels must
// differ, since sideMenu() presses each row whose label matches.
QList<MenuItem> menuItems()
{
    return {
        { "desktop_windows_outlined", "پیشخان" },
        { "campaign_outlined", "کانال ها" },
        { "add_rounded", addChannel, true },
        { "add_rounded", "گروه بندی کانال ها", true },
        { "mail_outline_rounded", "پیغام جدید" },
        { "format_list_bulleted_rounded", "صفوف" },
        { "apps_rounded", "برنامه" },
        { "link_rounded", "API" },
        { "lightbulb_outlined", "پشتیبانی" },
        { "logout_rounded", "خروج", false, 0x8B1E3F },
    };
}

Piece menuRow(const Look& look, const MenuItem& item, qreal tap)
{
    const bool isBelow = item.isBelowAnother;
    QColor iconColor = item.iconColor.isValid() ? item.iconColor : look.muted;
    QColor color = isBelow ? look.muted : look.text;
    // The fill behind the row grows with lit(tap), and past one half the text and the icon turn
    // white to stand out from it: at 0.4 the row keeps its own colours, at 0.6 both are white.
    if (lit(tap) > 0.5)
        color = iconColor = Qt::white;
    const auto style = look.style(isBelow ? 8.5 : 9.5, tap > 0 ? 700 : 500, color);
    // The third padding is the one at the right, where Persian rows start: 16 against 4 indents an
    // item below another by 12.
    return touched(box({ .height = 19,
                           .padding = { 4, 0, isBelow ? 16.0 : 4.0, 0 },
                           .fill = faint(look.accent, lit(tap)),
                           .radius = 6 },
                       row({ icon(item.icon, isBelow ? 10 : 12, iconColor),
                               words(item.label, style), space() },
                           6)),
        tap, { .left = 40 });
}

Piece sideMenu(const Look& look, const QString& target, qreal tap)
{
    Pieces rows { padded(
        { 4, 8, 4, 8 }, row({ gatewayLogo(20), words(gatewayName, look.style(10.5, 800)) }, 7)) };
    for (const auto& item : menuItems())
        rows.append(menuRow(look, item, item.label == target ? tap : 0));
    // The fill is a layer of its own, so it isn't tied to the height of the rows and also covers
    // the menu below the last one.
    return layers({ box({ .fill = look.row }), padded({ 8, 0, 8, 0 }, column(rows)) });
}

Piece section(const Look& look, const QString& title)
{
    return box({ .height = 28,
                   .padding = { 10, 0, 10, 0 },
                   .fill = look.row,
                   .radius = 4,
                   .border = look.divider },
        row({ words(title, look.style(9.5, 700)), space(),
            icon("expand_more_rounded", 15, look.accent) }));
}

Piece notice(const Look& look)
{
    const QColor color = shade(look.dark, 0xFFD9C98A, 0xFF7D7044);
    return box({ .height = 26,
                   .padding = { 12, 0, 12, 0 },
                   .fill = shade(look.dark, 0xFFFDF5D3, 0xFF3A3420) },
        row({ icon("info_outlined", 13, color),
                box({ .width = 140, .height = 6, .fill = color, .radius = 3 }), space() },
            7));
}

Piece advertisement(Look look)
{
    // `look` is a copy, so this translucent white (170 of 255, two thirds) stays within the
    // advertisement, and the caller's other placeholders keep their colour.
    look.placeholder = QColor(255, 255, 255, 170);
    return box({ .height = 64,
                   .padding = { 16, 0, 16, 0 },
                   .fill = gradient({ 0xFF9A3D, 0xF26B1D }),
                   .radius = 6 },
        row({ lines(look, { 110, 70 }, 7, 8), space(),
            icon("campaign_rounded", 38, look.placeholder) }));
}

Piece panelHome(const Look& look)
{
    return column({ notice(look),
        padded({ 10, 8, 10, 0 },
            column({ section(look, "توومیرل چیست؟"), section(look, "آمار پنل شما"),
                       advertisement(look), textLine(look, 40), textLine(look, 90),
                       textLine(look, 40) },
                8)) });
}

Piece tokenBox(const Look& look, qreal tap)
{
    // The box lights up with the tap: fully lit, its fill is 16% accent and its border wholly
    // accent; at half, they are 8% and 50%.
    return box({ .padding = { 6, 5, 6, 5 },
                   .fill = mixed(look.row, look.accent, 0.16 * lit(tap)),
                   .radius = 4,
                   .border = mixed(look.divider, look.accent, lit(tap)),
                   .borderWidth = 1.3 },
        fitted(words(token, latin(look, 8, 600))));
}

/// A row of a table. Its columns are as wide as those of the other rows.
Piece tableRow(qreal height, const Pieces& cells)
{
    // The shares add up to 13, so a row 260 wide would have columns of 40, 80, 80 and 60. The loop
    // reads one share for each cell, so a row must not have more than four cells.
    constexpr qreal shares[] = { 2, 4, 4, 3 };
    Pieces columns;
    for (qsizetype i = 0; i < cells.size(); ++i)
        columns.append(centred(cells[i]).growing(shares[i]));
    return box({ .height = height }, row(columns));
}

}

SceneMoves eitaaApiMoves()
{
    const auto copy = isolateLtr("click to copy token");
    return {
        { text("در پنل توومیرل، منوی بالای صفحه را باز کنید.",
              "In the Tovmirel panel, open the menu at the top."),
            tovmirelPanelScreen, "API", 0 },
        { text("گزینه «API» را بزنید.", "Tap “API”."), tovmirelPanelScreen, "API", 1 },
        { text("دکمه «تولید توکن» را بزنید.", "Tap “تولید توکن”."), tovmirelApiScreen, 0 },
        { text("روی «" + copy + "» بزنید تا توکن کپی شود.",
              "Tap “click to copy token” to copy the token."),
            tovmirelApiScreen, 1 },
    };
}

SceneMoves eitaaSiteMoves()
{
    const auto address = isolateLtr(channelAddress);
    // The first move starts at step 1, with the menu already open, as its one caption covers both
    // opening the menu and choosing the item.
    return {
        { text("در پنل توومیرل، منو را باز کنید و «افزودن کانال جدید» را بزنید.",
              "In the Tovmirel panel, open the menu and tap “افزودن کانال جدید”."),
            tovmirelPanelScreen, addChannel, 1 },
        { text("آدرس کانال را بنویسید، مثل " + address + "، و «ثبت» را بزنید.",
              "Enter the channel's address, like " + address + ", and tap “ثبت”."),
            tovmirelAddChannelScreen },
        { text("کانال در جدول آمد. عدد ستون «شناسه کانال» را کپی کنید.",
              "The channel is in the table. Copy the number under “شناسه کانال”."),
            tovmirelChannelsScreen },
    };
}

Piece tovmirelPanelScreen(const QString& item, int step, bool dark, qreal tap)
{
    constexpr qreal menuWidth = 150;
    const auto look = site(dark);
    const Piece home = column({ panelBar(look, step == 0 ? tap : 0), panelHome(look) });
    if (step == 0)
        return browser(look, "/panel", home);
    // A left offset of the phone's width less 150, with a right offset of 0, makes the menu 150
    // wide at the right edge, over the dimmed page.
    return browser(look, "/panel",
        layers({ dimmed(home, dark ? 120 : 70),
            at({ .left = phone.width() - menuWidth, .top = 0, .right = 0, .bottom = 0 },
                sideMenu(look, item, tap)) }));
}

Piece tovmirelApiScreen(int step, bool dark, qreal tap)
{
    const auto look = site(dark);
    constexpr auto red = qRgb(0xD9, 0x36, 0x3E);
    const qreal width = phone.width() - 40;
    const bool isMade = step == 1;
    // These parts stand on the page in both steps. Once the token is made, the red button changes
    // its label and gets no tap, since the press then belongs to the copy button.
    Pieces parts {
        centred(words("API (Application Programming Interface)", latin(look, 8.5))),
        centred(words("رابط برنامه نویسی", look.style(9, 500, look.muted))),
        separator(look),
        lines(look, { width, 0.85 * width, 0.6 * width }),
        separator(look),
        siteButton(look, isMade ? "باز تولید توکن" : "تولید توکن", isMade ? 0 : tap, 104, red),
    };
    if (isMade) {
        // The copy button and the box get the same tap, so the token lights up as the button is
        // pressed.
        parts += { centred(words("token", latin(look, 9, 700, 0xB0283A))),
            siteButton(look, "click to copy token", tap, 118), tokenBox(look, tap) };
    }
    return panel(look, "/api",
        { isMade ? successBanner(look, "توکن ساخته شد.") : Piece(), card(look, parts) });
}

Piece tovmirelAddChannelScreen(bool dark, qreal tap)
{
    const auto look = site(dark);
    // The address is typed in the first 0.45 or so of the tap, and afterTyping() gives the button
    // its press from the same tap. The text is the constant that the caption quotes.
    return panel(look, "/channels/new",
        { infoBanner(look, "قبل از افزودن، " + isolateLtr("@sender") + " را مدیر کانال کنید."),
            card(look,
                { words("آدرس عمومی کانال یا لینک عضویت", look.style(9.5, 700)),
                    field(look, { .text = typed(channelAddress, 2.2 * tap), .isLeft = true }),
                    siteButton(look, "ثبت", afterTyping(tap), 64) }) });
}

Piece tovmirelChannelsScreen(bool dark, qreal tap)
{
    const auto look = site(dark);
    const auto heading = [&](const QString& text) { return words(text, look.style(8.5, 700)); };
    // The finger and the highlight of the number follow the same tap.
    const Piece id = touched(litValue(look, "11298417", 9, tap), tap);
    return panel(look, "/channels",
        { successBanner(look, "کانال با موفقیت اضافه شد!"),
            card(look,
                { column({ tableRow(26,
                               { heading("ردیف"), heading("شناسه کانال"), heading("عنوان کانال"),
                                   heading("وضعیت") }),
                    separator(look),
                    tableRow(34,
                        { words("1", latin(look, 9)), id,
                            words("کانال من", look.style(9, 500, linkBlue)),
                            disc(8, QColor(0x2FA84F)) }) }) }),
            padded({ 10, 12, 10, 0 }, column({ textLine(look, 60), textLine(look, 110) }, 8)) });
}

}

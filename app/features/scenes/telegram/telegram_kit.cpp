/*
 * Builds Telegram's own pieces from the shared drawing kit. lists() sets the colours and sizes for
 * light and dark, and chats() changes one of them; the pieces take theirs from the Look they are
 * given, so a screen passes the same one to all of them. page() puts a header over a body, and
 * chat() is a page() whose body is the wallpaper with a foot below it.
 */
#include "features/scenes/telegram/telegram_kit.h"

namespace palindorvex::scenes::telegram {

namespace {

// shade() takes the light colour first and the dark one second.
QColor roundButton(bool dark) { return shade(dark, 0xFFFFFFFF, 0xFF2C2C2E); }

// The radius is half the side, which makes the box a circle.
Piece circle(const Look& look, const QString& name)
{
    return box(
        { .width = 28, .height = 28, .fill = roundButton(look.dark), .radius = 14, .shadow = 6 },
        icon(name, 16, look.text));
}

}

// The colours have eight digits with the alpha first: the pattern's 0x1E is about 12 per cent and
// its 0x12 about 7, so it only tints the wallpaper. The bar is transparent and lets the page's
// colour show behind the header. Rows draw no lines of their own, because card() puts them in.
Look lists(bool dark)
{
    const QColor text = shade(dark, 0xFF111111, 0xFFFFFFFF);
    const QColor grey = QColor(0x8E, 0x8E, 0x93);
    return {
        .dark = dark,
        .direction = Qt::LeftToRight,
        .font = "Poppins",
        .page = shade(dark, 0xFFF2F2F7, 0xFF000000),
        .bar = Qt::transparent,
        .barText = text,
        .barMuted = grey,
        .row = shade(dark, 0xFFFFFFFF, 0xFF1C1C1E),
        .text = text,
        .muted = grey,
        .divider = shade(dark, 0xFFE5E5EA, 0xFF38383A),
        .accent = shade(dark, 0xFF3390EC, 0xFF3E88F7),
        .wallpaper = shade(dark, 0xFFDCE8D3, 0xFF0E1621),
        .pattern = shade(dark, 0x1E4E7A3C, 0x12FFFFFF),
        .incoming = shade(dark, 0xFFFFFFFF, 0xFF182533),
        .outgoing = shade(dark, 0xFFE1FFC7, 0xFF2B5278),
        .sentTick = icon("done_all_rounded", 13, readTick),
        .placeholder = shade(dark, 0xFFE5E7EB, 0xFF2B3A4A),
        .titleSize = 13,
        .titleWeight = 600,
        .rowSize = 11.5,
        .subSize = 9.5,
        .bubbleSize = 10,
        .side = 10,
        .hasRowLines = false,
        .toggle = { .on = green, .off = qRgb(0xFF, 0x3B, 0x30) },
    };
}

Look chats(bool dark)
{
    auto look = lists(dark);
    // The bar is transparent, so the page's colour is what gives the header the colour of the
    // wallpaper.
    look.page = look.wallpaper.color();
    return look;
}

Piece page(const Look& look, const Header& header, const Piece& body)
{
    // The title is centred, so the finger is placed from the middle of the phone, 15 to the right
    // of it.
    return screen(look,
        bar(look,
            { .title = header.title,
                .sub = header.sub,
                .lead = circle(look, header.lead),
                .actions = header.trailing,
                .isCentred = true,
                .tap = header.tap,
                .finger = { .left = phone.width() / 2 + 15, .top = 4 } }),
        body);
}

Piece chat(const Look& look, const Header& header, const Piece& body, const Piece& foot)
{
    // The wallpaper grows into the height that `foot` leaves, which keeps the foot at the bottom
    // even under a short conversation.
    return page(look, header, column({ wallpaper(look, body).growing(), foot }));
}

Piece remark(const Look& look, const QString& text, Lines lines)
{
    return words(text, look.style(9.5, 400, look.muted), lines);
}

Piece name(const Look& look, const QString& text) { return words(text, look.style(13, 600)); }

// Height, radius and shadow are those of circle(), so the pill matches the round button at the
// other end of the header.
Piece editPill(const Look& look)
{
    return box({ .height = 28,
                   .padding = { 11, 0, 11, 0 },
                   .fill = roundButton(look.dark),
                   .radius = 14,
                   .shadow = 6 },
        words("Edit", look.style(11.5, 600)));
}

Piece section(const Look& look, const QString& text)
{
    auto style = look.style(8.5, 500, look.muted);
    style.letterSpacing = 0.3;
    // The 20 on the left is the card's margin of 8 plus the 12 by which its lines are indented, so
    // the heading starts where those lines do.
    return padded({ 20, 8, 12, 4 }, words(text, style));
}

// A separator goes in before each row but the first, so three rows get two lines and none at the
// edges. No rows give an empty column.
Piece card(const Look& look, const Pieces& rows)
{
    Pieces parts;
    for (const auto& row : rows) {
        if (!parts.isEmpty())
            parts.append(padded({ 12, 0, 0, 0 }, separator(look)));
        parts.append(row);
    }
    // The rows are clipped to the radius of the box behind them; otherwise a row with its own
    // fill, such as a ticked right, would cover the round corners.
    return padded({ 8, 0, 8, 0 },
        layers({ box({ .fill = look.row, .radius = 12 }), clipped(column(parts), 12) }));
}

Piece settingsTile(const QString& name, const QColor& color)
{
    return box(
        { .width = 22, .height = 22, .fill = color, .radius = 6 }, icon(name, 14, Qt::white));
}

Piece verified(const Look& look) { return icon("verified_rounded", 12, look.accent); }

// The icon scales with the disc: a size of 30 gives 17.4.
Piece fatherAvatar(qreal size)
{
    return disc(
        size, gradient({ 0x5AC8FA, 0x2A9DF4 }), icon("smart_toy_rounded", 0.58 * size, Qt::white));
}

Piece searchField(const Look& look, const QString& text)
{
    return padded({ 8, 2, 8, 6 },
        box({ .height = 30,
                .padding = { 10, 0, 10, 0 },
                .fill = shade(look.dark, 0xFFE3E3E8, 0xFF1C1C1E),
                .radius = 15 },
            row({ icon("search_rounded", 15, look.muted), words(text, look.style(11.5)), space() },
                6)));
}

// composer() does the typing from `text` and `tap`; this adds Telegram's hint and icons. A screen
// on which nothing is written passes an empty text.
Piece messageField(const Look& look, const QString& text, qreal tap)
{
    return composer(look,
        { .placeholder = "Message",
            .text = text,
            .tap = tap,
            .start = icon("attach_file_rounded", 16, look.muted),
            .idle = disc(28, Qt::transparent, icon("mic_none_rounded", 16, look.muted)),
            .fill = look.row });
}

// Serves both as a floating pill (height 36, radius 18) and as a square foot (44 and 0). The
// caller gives the finger's spot, since the widths differ.
Piece startButton(const Look& look, qreal height, qreal radius, qreal tap, const Spot& finger)
{
    return button(look,
        { .label = "START",
            .color = look.accent,
            .fill = look.row,
            .height = height,
            .radius = radius,
            .size = 12,
            .weight = 700,
            .letterSpacing = 0.5,
            .tap = tap,
            .finger = finger });
}

Piece introduction(const Look& look, const Piece& avatar, const Piece& name, const QString& text)
{
    const Piece card
        = box({ .widest = 200, .padding = { 12, 12, 12, 12 }, .fill = look.incoming, .radius = 14 },
            column({ centred(avatar), gap(6), centred(name),
                centred(remark(look, text, Lines::Centred)) }));
    // Equal spaces above and below hold the card in the middle of the chat's height.
    return column({ space(), centred(card), space() });
}

}

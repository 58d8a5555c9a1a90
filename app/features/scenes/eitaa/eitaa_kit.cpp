/*
 * Defines the look of Eitaa's screens and assembles their shared parts, such as the page under its
 * header, the chat, the round buttons and the logos. messenger() sets the colours for the light
 * and the dark theme, and the other functions read them from the Look they are given. chat()
 * builds on page(), which puts a header and a clipped body on the screen; screens without messages
 * call page() directly.
 */
#include "features/scenes/eitaa/eitaa_kit.h"

namespace palindorvex::scenes::eitaa {

namespace {

Piece messageField(const Look& look, const QString& hint)
{
    const Piece field
        = box({ .height = 30, .padding = { 10, 0, 12, 0 }, .fill = look.bar, .radius = 15 },
            row({ words(hint, look.style(look.rowSize, 500, look.muted)), space(),
                icon("attach_file_rounded", 16, look.muted) }));
    const Piece microphone = disc(30, look.accent, icon("mic_none_rounded", 17, Qt::white));
    return padded({ 8, 0, 8, 8 }, row({ field.growing(), microphone }, 6));
}

}

Look messenger(bool dark)
{
    // Several members of the look share these colours: `line` is both the bar's line and the
    // divider, and `page` is also the colour of a row. A change here moves them together.
    const QColor page = shade(dark, 0xFFFFFFFF, 0xFF14181B);
    const QColor text = shade(dark, 0xFF1F2328, 0xFFE8EAED);
    const QColor grey = shade(dark, 0xFF858B92, 0xFF8D969E);
    const QColor line = shade(dark, 0xFFE8E9EC, 0xFF2A3036);
    const QColor accent = 0xF47B20;
    return {
        .dark = dark,
        .page = page,
        .bar = shade(dark, 0xFFFFFFFF, 0xFF1E2226),
        .barText = text,
        .barMuted = grey,
        .barLine = line,
        .row = page,
        .text = text,
        .muted = grey,
        .divider = line,
        .accent = accent,
        .wallpaper
        = gradient({ shade(dark, 0xFFC5D9A2, 0xFF1F2A1E), shade(dark, 0xFFA9C98F, 0xFF18261E),
                       shade(dark, 0xFF93BC8F, 0xFF13201C) },
            { 1, 1 }),
        .pattern = shade(dark, 0x1E2F6B2F, 0x12FFFFFF),
        .incoming = shade(dark, 0xFFFFFFFF, 0xFF242B30),
        .placeholder = shade(dark, 0xFFE3E5E8, 0xFF2C343A),
        .hasRowLines = false,
        .toggle = { .size = { 28, 15 },
            .track = { 28, 15 },
            .knob = { 11, 11 },
            .on = accent,
            .off = 0xE5484D,
            .hasTick = false,
            .hasCross = false,
            .isOnAtLeft = true },
    };
}

QColor filled(const Look& look) { return shade(look.dark, 0xFFF3F4F6, 0xFF262C31); }

TextStyle latin(const Look& look, qreal size, int weight, const QColor& color)
{
    auto style = look.style(size, weight, color);
    style.font = "Poppins";
    style.lineHeight = 1.3;
    style.direction = Qt::LeftToRight;
    return style;
}

Piece page(const Look& look, const Header& header, const Piece& body)
{
    return screen(look,
        bar(look,
            { .title = header.title,
                .sub = header.sub,
                .lead = icon(header.lead, 17, look.text),
                .avatar = header.avatar,
                .actions = row(header.actions, 14),
                .tap = header.tap,
                .finger = { .top = 1, .right = 78 } }),
        clipped(body));
}

Piece chat(const Look& look, const Header& header, const Pieces& messages, const QString& hint)
{
    // The conversation grows into the height that is left, which holds the field at the bottom
    // however few messages there are.
    return page(look, header,
        wallpaper(look, column({ conversation(messages).growing(), messageField(look, hint) })));
}

Piece action(const Look& look, const QString& name, qreal size)
{
    return icon(name, size, look.text);
}

Piece insetRow(Look look, const Row& row, qreal inset)
{
    // `look` is a copy, so the caller's margin stays as it is. What the padding adds outside is
    // taken from the margin inside: with a side of 12 and an inset of 6, the text starts at 6 + 6
    // = 12. The inset must not exceed the side, or the inner margin becomes negative.
    look.side -= inset;
    return padded({ inset, 0, inset, 0 }, listRow(look, row));
}

Piece floatingButton(const Look& look, const QString& name, qreal size, qreal tap)
{
    const Piece button = box({ .width = size,
                                 .height = size,
                                 .fill = mixed(look.accent, 0xD9620C, lit(tap)),
                                 .radius = size / 2,
                                 .shadow = 8,
                                 .shadowColor = QColor(0, 0, 0, 51) },
        icon(name, 0.5 * size, Qt::white));
    return at({ .left = 14, .bottom = 14 }, touched(button, tap));
}

Piece band(const Look& look)
{
    return wide(box({ .height = 7, .fill = shade(look.dark, 0xFFF2F3F5, 0xFF0E1114) }));
}

Piece date(const Look& look, const QString& text)
{
    // The first byte is the alpha: 0x66 is 0.4 and 0x99 is 0.6, so the wallpaper shows through the
    // pill.
    return pill(look, text, shade(look.dark, 0x664E7A3C, 0x99000000));
}

Piece searchField(const Look& look)
{
    return padded({ 12, 8, 12, 8 },
        box({ .height = 30, .padding = { 12, 0, 12, 0 }, .fill = filled(look), .radius = 15 },
            row({ words("جستجو...", look.style(look.rowSize, 500, look.muted)), space() })));
}

Piece channelAvatar(const QString& name, qreal size)
{
    // initial() gives "?" for an empty name, so the disc has a character even then.
    return avatar(initial(name), { 0xFF9A3D, 0xF26B1D }, size);
}

Piece gatewayLogo(qreal size)
{
    // The logo's parts scale with the disc: for a size of 32, the letter's size is 18.56 and the
    // padding below it 3.84.
    const TextStyle style {
        .font = "Poppins", .size = 0.58 * size, .weight = 800, .color = Qt::white, .lineHeight = 1
    };
    // The letter "e" doesn't fill the height of its line, and would stand below the middle of the
    // disc.
    const Piece letter = padded({ 0, 0, 0, 0.12 * size }, words("e", style));
    return disc(size, gradient({ 0xFF9A3D, 0xF47B20 }, { 1, 1 }), letter);
}

}

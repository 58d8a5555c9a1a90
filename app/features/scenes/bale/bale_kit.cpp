#include "features/scenes/bale/bale_kit.h"

namespace palindorvex::scenes::bale {

namespace {

Piece startBar(const Look& look, qreal tap)
{
    return wide(button(look,
        { .label = "شروع",
            .fill = look.accent,
            .height = 40,
            .radius = 0,
            .size = 12.5,
            .weight = 700,
            .tap = tap,
            .finger = { .left = 70 } }));
}

Piece messageField(const Look& look, const QString& text, qreal tap)
{
    return composer(look,
        { .placeholder = "پیام...",
            .text = text,
            .tap = tap,
            .start
            = row({ icon("add_rounded", 17, look.muted), icon("mood_rounded", 16, look.muted) }, 7),
            .idle = disc(26, Qt::transparent, icon("mic_none_rounded", 17, look.muted)),
            .isFromRight = true,
            .fill = look.page,
            .height = 38,
            .sendIcon = "send_rounded",
            .sendSize = 26 });
}

Piece searchBar(const Look& look, const QString& query)
{
    const Piece field = box({ .height = 30,
                                .padding = { 9, 0, 9, 0 },
                                .fill = shade(look.dark, 0xFFFFFFFF, 0xFF2A3A42),
                                .radius = 15 },
        row({ icon("search_rounded", 15, look.muted), words(query, look.style(11)), space(),
                icon("close_rounded", 14, look.muted) },
            6));
    return box(
        { .height = look.barHeight, .padding = { look.side, 0, look.side, 0 }, .fill = look.bar },
        row({ field.growing(), back() }, 10));
}

}

Look palette(bool dark)
{
    const QColor green = shade(dark, 0xFF00B48C, 0xFF00B48C);
    return {
        .dark = dark,
        .page = shade(dark, 0xFFFFFFFF, 0xFF0F181C),
        .bar = shade(dark, 0xFF00B48C, 0xFF1C2B31),
        .barText = Qt::white,
        .barMuted = QColor(255, 255, 255, 210),
        .row = shade(dark, 0xFFFFFFFF, 0xFF0F181C),
        .text = shade(dark, 0xFF1F2937, 0xFFE6ECEF),
        .muted = shade(dark, 0xFF7B8794, 0xFF8C9BA4),
        .divider = shade(dark, 0xFFE6E8EB, 0xFF23313A),
        .accent = green,
        .wallpaper = shade(dark, 0xFFEEF0F3, 0xFF0B1418),
        .pattern = shade(dark, 0x121F2937, 0x0CFFFFFF),
        .incoming = shade(dark, 0xFFFFFFFF, 0xFF1B2830),
        .outgoing = shade(dark, 0xFFDDF7EF, 0xFF0F5446),
        .sentTick = icon("done_all_rounded", 11, green),
        .placeholder = shade(dark, 0xFFE5E7EB, 0xFF2A3A42),
        .barHeight = 48,
        .toggle = { .size = { 30, 16 },
            .track = { 30, 16 },
            .knob = { 12, 12 },
            .on = green,
            .off = shade(dark, 0xFFC9CED6, 0xFF3A4850),
            .hasCross = false },
    };
}

Piece page(const Look& look, const Header& header, const Piece& body)
{
    const bool isCentred = header.avatar.isEmpty();
    return screen(look,
        bar(look,
            { .title = header.title,
                .sub = header.sub,
                .lead = isCentred ? Piece() : dots(),
                .avatar = header.avatar,
                .after = header.after,
                .actions = back(),
                .isCentred = isCentred,
                .tap = header.tap,
                .finger = { .top = 2, .right = 70 } }),
        body);
}

Piece chat(
    const Look& look, const Header& header, const Pieces& messages, const QString& next, qreal tap)
{
    return page(look, header,
        column(
            { wallpaper(look, conversation(messages)).growing(), messageField(look, next, tap) }));
}

Piece newChat(const Look& look, const Header& header, qreal tap)
{
    return page(look, header, column({ wallpaper(look, {}).growing(), startBar(look, tap) }));
}

Piece search(
    const Look& look, const QString& query, const QString& heading, const Piece& results, qreal tap)
{
    return screen(look, searchBar(look, typed(query, 2.4 * tap)),
        column({ band(look, heading), faded(2.4 * tap, results) }));
}

Piece band(const Look& look, const QString& heading, const QString& count)
{
    const auto style = look.style(9, 500, look.muted);
    return box({ .height = heading.isEmpty() ? 7.0 : 24.0,
                   .padding = { look.side, 0, look.side, 0 },
                   .fill = shade(look.dark, 0xFFF1F2F4, 0xFF131E23) },
        row({ words(heading, style), space(), words(count, style) }));
}

Piece fatherAvatar(qreal size)
{
    return disc(size, QColor(0x2A, 0x3A, 0x44), icon("smart_toy_rounded", 0.58 * size, Qt::white));
}

Piece dots() { return icon("more_vert_rounded", 16, Qt::white); }

Piece back() { return icon("arrow_back_rounded", 18, Qt::white); }

}

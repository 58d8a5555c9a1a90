#include "features/scenes/rubika/rubika_kit.h"

namespace palindorvex::scenes::rubika {

namespace {

Piece field(const Look& look, const Composer& given)
{
    auto field = given;
    field.start = icon("mood_outlined", 15, look.muted);
    field.fill = shade(look.dark, 0xF0EDF2EA, 0xF02A3631);
    field.height = 32;
    field.radius = 16;
    field.margins = { 6, 2, 6, 6 };
    field.sendIcon = "send_rounded";
    field.sendSize = 24;
    return composer(look, field);
}

Piece tools(const Look& look, const QStringList& names)
{
    Pieces icons;
    for (const auto& name : names)
        icons.append(icon(name, 14, look.muted));
    return row(icons, 9);
}

}

Look pages(bool dark)
{
    const QColor text = shade(dark, 0xFF1C1C1C, 0xFFE8EAED);
    const QColor grey = shade(dark, 0xFF8E8E93, 0xFF8C959B);
    const QColor blue = qRgb(0x3A, 0x97, 0xD8);
    return {
        .dark = dark,
        .page = shade(dark, 0xFFEFEFEF, 0xFF0F1214),
        .bar = shade(dark, 0xFFF4F4F4, 0xFF1E2327),
        .barText = text,
        .barMuted = grey,
        .row = shade(dark, 0xFFFFFFFF, 0xFF181C1F),
        .text = text,
        .muted = grey,
        .divider = shade(dark, 0xFFE8E8E8, 0xFF2A3034),
        .accent = blue,
        .wallpaper = dark ? gradient({ 0x26301F, 0x182A21, 0x12221E }, { 1, 1 })
                          : gradient({ 0xD2DA8C, 0x97C281, 0x6CA98C }, { 1, 1 }),
        .pattern = shade(dark, 0x12204020, 0x0CFFFFFF),
        .incoming = shade(dark, 0xFFFFFFFF, 0xFF28352F),
        .outgoing = shade(dark, 0xFFE2F7CB, 0xFF35583B),
        .sentTick = icon("check_rounded", 10, green),
        .placeholder = shade(dark, 0xFFE3E5E8, 0xFF2A3236),
        .barHeight = 44,
        .toggle = { .size = { 32, 18 },
            .track = { 27, 11 },
            .knob = { 16, 16 },
            .inset = 0,
            .on = blue,
            .off = red,
            .rim = 1.5 },
    };
}

Look chats(bool dark)
{
    auto look = pages(dark);
    look.barHeight = 48;
    look.titleSize = 11.5;
    look.rowSize = 10;
    look.side = 8;
    return look;
}

Piece chatPicture(const QString& name, qreal size)
{
    return avatar(initial(name), { 0x93D872, 0x4DB847 }, size);
}

Piece botPicture(const QString& name, qreal size)
{
    return avatar(initial(name), { 0x5BC9E6, 0x3A93D8 }, size);
}

Piece yourPicture(qreal size) { return avatar("ش", { 0x334155, 0x0F172A }, size); }

Piece fatherPicture(qreal size)
{
    return box({ .width = size,
                   .height = size,
                   .fill = Qt::white,
                   .radius = size / 2,
                   .border = 0xE2E4EA },
        icon("smart_toy_rounded", 0.6 * size, 0x6D4AE0));
}

Piece page(const Look& look, const Header& header, const Piece& body)
{
    const Piece action = header.action.isEmpty()
        ? Piece()
        : touched(icon(header.action, 18, look.text), header.tap);
    return screen(
        look, bar(look, { .title = header.title, .lead = back(look), .actions = action }), body);
}

ChatHeader fatherHeader()
{
    return {
        .avatar = fatherPicture(30), .title = fatherName, .sub = "۱۸,۷۰۲ کاربر", .isVerified = true
    };
}

Piece chat(const Look& look, const ChatHeader& header, const Pieces& messages, const Piece& foot,
    const Piece& keyboard)
{
    const Piece top = bar(look,
        { .title = header.title,
            .sub = header.sub,
            .lead = icon("more_vert_rounded", 16, look.text),
            .avatar = header.avatar,
            .after = header.isVerified ? verified(look, 11) : Piece(),
            .actions = back(look),
            .tap = header.tap,
            .finger = { .left = 62, .top = 2 } });
    const Piece talk
        = wallpaper(look, column({ conversation(messages, 4).growing(), foot })).growing();
    return screen(look, reading(Qt::LeftToRight, top), column({ talk, keyboard }));
}

Piece dayPill(const Look& look, const QString& text)
{
    return pill(look, text, shade(look.dark, 0x55407040, 0x99000000));
}

Piece messageField(const Look& look, const QString& text, qreal tap)
{
    return field(look,
        { .placeholder = "پیام",
            .text = text,
            .tap = tap,
            .idle = tools(look, { "apps_rounded", "attach_file_rounded", "mic_none_rounded" }) });
}

Piece broadcastField(const Look& look)
{
    return field(look,
        { .placeholder = "اطلاع رسانی",
            .idle = tools(look,
                { "notifications_none_rounded", "attach_file_rounded",
                    "photo_camera_outlined" }) });
}

Piece back(const Look& look) { return icon("arrow_forward_rounded", 17, look.text); }

Piece verified(const Look& look, qreal size) { return icon("verified_rounded", size, look.accent); }

Row botRow(const QString& bot, qreal size, qreal tap, const Spot& finger)
{
    return { .lead = botPicture(bot, size),
        .title = bot,
        .sub = "به پیام ها دسترسی ندارد",
        .height = size + 10,
        .tap = tap,
        .finger = finger };
}

Piece tappedRow(const Look& look, const Row& row)
{
    auto apart = look;
    apart.hasRowLines = false;
    return padded({ 4, 4, 4, 4 }, clipped(listRow(apart, row), 10));
}

Piece strip(const Look& look, const QString& text)
{
    return layers({ box({ .fill = look.page }),
        padded({ look.side, 5, look.side, 5 },
            row({ words(text, look.style(9, 500, look.muted)), space() })) });
}

Piece remark(const Look& look, const QString& text)
{
    return padded({ look.side, 5, look.side, 5 },
        words(text, look.style(8.5, 500, look.muted), Lines::Wrapped));
}

}

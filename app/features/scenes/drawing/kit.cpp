#include "features/scenes/drawing/kit.h"

#include <cmath>

namespace palindorvex::scenes {

namespace {

/// The light over a piece that is tapped.
Piece highlight(const Look& look, qreal lit)
{
    return box({ .fill = faint(look.accent, 0.13 * lit),
        .radius = 10,
        .border = faint(look.accent, lit),
        .borderWidth = 1.6 });
}

Piece line(const QColor& color)
{
    return at({ .left = 0, .right = 0, .bottom = 0 }, box({ .height = 1, .fill = color }));
}

/// The small drawings on the wallpaper. They cover the whole phone, so that every chat shows the
/// same ones.
Piece pattern(const QColor& color)
{
    static const QStringList drawings { "pets_outlined", "send_outlined", "favorite_border_rounded",
        "music_note_outlined", "cake_outlined", "star_border_rounded", "photo_camera_outlined",
        "local_florist_outlined", "rocket_launch_outlined", "icecream_outlined",
        "sports_esports_outlined", "umbrella_outlined", "bedtime_outlined" };
    constexpr qreal step = 29;
    constexpr int columns = 9;
    Pieces pattern { box({ .width = phone.width(), .height = phone.height() }) };
    for (int i = 0; i < columns * 12; ++i) {
        const int row = i / columns;
        const qreal left = step * (i % columns + row % 2 * 0.5) - 8;
        pattern.append(at({ .left = left, .top = step * row + 5 },
            icon(drawings[(i * 5 + row) % drawings.size()], 15, color)));
    }
    return layers(pattern);
}

}

Piece touched(const Piece& piece, qreal tap, const Spot& finger)
{
    if (tap <= 0)
        return piece;
    return { [piece](qreal width) { return piece.sizeIn(width); },
        [=](Paper& paper, const QRectF& place) {
            piece.paint(paper, place);
            paper.finger = { finger.in(place, { 44, 44 }).center(), tap };
        } };
}

Piece disc(qreal size, const QBrush& fill, const Piece& content)
{
    return box({ .width = size, .height = size, .fill = fill, .radius = size / 2 }, content);
}

Piece avatar(const QString& letter, const QList<QColor>& colors, qreal size)
{
    const TextStyle style {
        .font = "Poppins", .size = 0.42 * size, .weight = 700, .color = Qt::white
    };
    return disc(size, gradient(colors), words(letter, style));
}

Piece chatAvatar(const QString& name, qreal size)
{
    return avatar(initial(name), { 0xF59E0B, 0xF97316 }, size);
}

Piece botAvatar(const QString& name, qreal size)
{
    return avatar(initial(name), { 0x818CF8, 0x4F46E5 }, size);
}

Piece decoyAvatar(qreal size) { return avatar("B", { 0x9CA3AF, 0x6B7280 }, size); }

Piece screen(const Look& look, const Piece& bar, const Piece& body)
{
    const Piece content = column({ bar, body.growing() });
    return reading(look.direction, layers({ box({ .fill = look.page }), content }));
}

Piece bar(const Look& look, const Bar& bar)
{
    const auto placed = [&](const Piece& piece) { return bar.isCentred ? centred(piece) : piece; };
    const auto titleStyle = look.style(look.titleSize, look.titleWeight, look.barText);
    const Piece title = placed(row({ words(bar.title, titleStyle), bar.after }, 3));
    const Piece sub = bar.sub.isEmpty()
        ? Piece()
        : placed(words(bar.sub, look.style(look.subSize, 400, look.barMuted)));
    const Piece name = column({ title, sub });
    const Piece content = bar.isCentred
        ? layers({ padded({ 36, 0, 36, 0 }, wide(name)), row({ bar.lead, space(), bar.actions }) })
        : row({ bar.lead, bar.avatar, name.growing(), bar.actions }, 8);
    return touched(layers({ box({ .fill = look.bar }), line(look.barLine),
                       box({ .height = look.barHeight, .padding = { look.side, 0, look.side, 0 } },
                           content) }),
        bar.tap, bar.finger);
}

Piece listRow(const Look& look, const Row& given)
{
    const bool hasSub = !given.sub.isEmpty();
    const int weight = given.weight > 0 ? given.weight : hasSub ? 700 : 500;
    const Piece title = given.title.isEmpty()
        ? Piece()
        : words(given.title, look.style(look.rowSize, weight, given.color));
    const Piece sub = hasSub
        ? words(given.sub,
              look.style(look.subSize, 500, given.subColor.isValid() ? given.subColor : look.muted))
        : Piece();
    const Piece names = column({ row({ title, given.after }, 5), sub });
    const Piece content = box({ .height = given.height, .padding = { look.side, 0, look.side, 0 } },
        row({ given.lead, names.growing(), given.trailing }, 10));
    return touched(layers({ box({ .fill = given.fill.isValid() ? given.fill : look.row }),
                       line(look.hasRowLines ? look.divider : Qt::transparent),
                       highlight(look, lit(given.tap)), content }),
        given.tap, given.finger);
}

Piece toggle(const Look& look, qreal on)
{
    const auto& shape = look.toggle;
    const QColor color = mixed(shape.off, shape.on, on);
    const bool isOn = on > 0.5;
    const Piece mark = (isOn ? shape.hasTick : shape.hasCross)
        ? icon(isOn ? "check_rounded" : "close_rounded", 10, color)
        : Piece();
    const Piece knob = box({ .width = shape.knob.width(),
                               .height = shape.knob.height(),
                               .fill = Qt::white,
                               .radius = shape.knob.height() / 2,
                               .border = shape.rim > 0 ? color : QColor(),
                               .borderWidth = shape.rim },
        mark);
    const qreal way = shape.size.width() - shape.knob.width() - 2 * shape.inset;
    return layers({ box({ .width = shape.size.width(), .height = shape.size.height() },
                        box({ .width = shape.track.width(),
                            .height = shape.track.height(),
                            .fill = color,
                            .radius = shape.track.height() / 2 })),
        at({ .left = shape.inset + way * (shape.isOnAtLeft ? 1 - on : on) }, knob) });
}

Piece button(const Look& look, const Button& button)
{
    const Piece sign
        = button.icon.isEmpty() ? Piece() : icon(button.icon, 1.1 * button.size, button.color);
    auto style = look.style(button.size, button.weight, button.color);
    style.letterSpacing = button.letterSpacing;
    const QColor pressed = button.pressed.isValid() ? button.pressed : button.fill;
    return touched(box({ .width = button.width,
                           .height = button.height,
                           .padding = { 6, 0, 6, 0 },
                           .fill = mixed(button.fill, pressed, lit(button.tap)),
                           .radius = button.radius,
                           .border = button.border,
                           .borderWidth = 1.5 },
                       row({ sign, words(button.label, style) }, 4)),
        button.tap, button.finger);
}

Piece bubble(const Look& look, const Bubble& bubble)
{
    auto style = look.style(look.bubbleSize);
    style.lineHeight = 1.4;
    const Piece header = bubble.header.isEmpty()
        ? Piece()
        : words(bubble.header, look.style(look.subSize, 700, look.accent));
    const Piece text = bubble.text.isEmpty() ? Piece() : words(bubble.text, style, Lines::Wrapped);
    const QColor fill
        = bubble.isOut ? look.outgoing : mixed(look.incoming, look.accent, 0.16 * bubble.lit);
    const Piece content = touched(
        box({ .widest = 200,
                .padding = { 9, 5, 9, 5 },
                .fill = fill,
                .radius = 12,
                .border = faint(look.accent, bubble.lit),
                .borderWidth = 1.4 },
            column(
                { header, row({ text, bubble.isOut ? look.sentTick : Piece() }, 4), bubble.extra },
                3)),
        bubble.tap, bubble.finger);
    const Piece message = reading(look.direction, content);
    return reading(Qt::LeftToRight, bubble.isOut ? atEnd(message) : row({ message, space() }));
}

Piece sent(const Look& look, const QString& text)
{
    return bubble(look, { .text = text, .isOut = true });
}

Piece received(const Look& look, const QString& text, qreal lit)
{
    return bubble(look, { .text = text, .lit = lit });
}

Piece pill(const Look& look, const QString& text, const QColor& fill)
{
    return centred(box({ .padding = { 9, 2, 9, 2 }, .fill = fill, .radius = 10 },
        words(text, look.style(8.5, 600, Qt::white))));
}

Piece wallpaper(const Look& look, const Piece& content)
{
    const Piece drawings = look.pattern.isValid()
        ? kept("pattern " + look.pattern.name(QColor::HexArgb), pattern(look.pattern))
        : Piece();
    return layers({ box({ .fill = look.wallpaper }), clipped(at({ .left = 0, .top = 0 }, drawings)),
        content });
}

Piece conversation(const Pieces& messages, qreal spacing)
{
    return endOf(padded({ 8, 8, 8, spacing }, column(messages, spacing)));
}

Piece composer(const Look& look, const Composer& composer)
{
    const auto text = typed(composer.text, 2.2 * composer.tap);
    const Piece field = text.isEmpty()
        ? words(composer.placeholder, look.style(look.rowSize, 500, look.muted))
        : words(text, look.style(look.rowSize));
    const Piece send = touched(disc(composer.sendSize, look.accent,
                                   icon(composer.sendIcon, 0.57 * composer.sendSize, Qt::white)),
        composer.text.isEmpty() ? 0 : afterTyping(composer.tap));
    return reading(Qt::LeftToRight,
        padded(composer.margins,
            box({ .height = composer.height,
                    .padding = { 9, 0, 8, 0 },
                    .fill = composer.fill,
                    .radius = composer.radius },
                row({ composer.start,
                        (composer.isFromRight ? atEnd(field) : row({ field, space() })).growing(),
                        text.isEmpty() ? composer.idle : send },
                    6))));
}

Piece notice(const Look& look, const QString& text, qreal tap)
{
    const Piece content = row({ icon("content_copy_rounded", 13, Qt::white),
                                  words(text, look.style(10, 500, Qt::white)) },
        7);
    return faded((tap - 0.7) / 0.2,
        box({ .padding = { 10, 7, 10, 7 },
                .fill = QColor(32, 32, 32, 230),
                .radius = 10,
                .border = look.dark ? look.divider : QColor() },
            reading(look.direction, content)));
}

Piece popup(const Look& look, const Piece& content, const QMarginsF& padding)
{
    const Piece card
        = box({ .fill = look.row, .radius = 12, .shadow = 12, .shadowColor = QColor(0, 0, 0, 51) });
    // On a dark screen the shadow can't be seen, so the card has a line around it.
    const Piece edge
        = box({ .radius = 12, .border = look.dark ? look.divider : QColor(Qt::transparent) });
    return layers({ card, clipped(padded(padding, reading(look.direction, content)), 12), edge });
}

Piece dimmed(const Piece& screen, int alpha)
{
    return layers({ screen, box({ .fill = QColor(0, 0, 0, alpha) }) });
}

Piece wheel(const Look& look, qreal value, const std::function<QString(int)>& label)
{
    constexpr qreal width = 64;
    constexpr qreal step = 30;
    const int middle = int(std::floor(value));
    Pieces layersOfWheel { box({ .width = width, .height = 3 * step }) };
    for (int i = middle - 2; i <= middle + 2; ++i) {
        const bool isChosen = std::abs(i - value) < 0.5;
        const auto style = look.style(
            look.rowSize, isChosen ? 700 : 400, isChosen ? look.text : faint(look.muted, 0.6));
        layersOfWheel.append(at({ .left = 0, .top = step + step * (i - value), .right = 0 },
            box({ .height = step }, centred(words(label(i), style)))));
    }
    for (const qreal y : { step, 2 * step }) {
        layersOfWheel.append(at({ .left = 2, .top = y - 0.8, .right = 2 },
            box({ .height = 1.6, .fill = look.accent })));
    }
    return clipped(layers(layersOfWheel));
}

Piece separator(const Look& look) { return wide(box({ .height = 1, .fill = look.divider })); }

Piece lines(const Look& look, const QList<qreal>& widths, qreal height, qreal spacing)
{
    Pieces lines;
    for (const qreal width : widths)
        lines.append(box(
            { .width = width, .height = height, .fill = look.placeholder, .radius = height / 2 }));
    return column(lines, spacing);
}

Piece post(const Look& look, QSizeF size)
{
    QList<qreal> widths;
    for (int i = 0; i < int(size.height() / 22); ++i)
        widths.append(i % 2 ? 70 : 110);
    return box({ .width = size.width(),
                   .height = size.height(),
                   .padding = { 9, 0, 9, 0 },
                   .fill = look.incoming,
                   .radius = 12 },
        row({ lines(look, widths), space() }));
}

Piece otherRow(const Look& look, qreal height, const Piece& lines)
{
    return listRow(
        look, { .lead = disc(0.7 * height, look.placeholder), .after = lines, .height = height });
}

}

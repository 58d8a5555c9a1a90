#include "features/scenes/eitaa/site_kit.h"

#include "config/build_settings.h"

namespace palindorvex::scenes::eitaa {

namespace {

Piece turned(const QTransform& turn, const Piece& piece)
{
    return { [piece](qreal width) { return piece.sizeIn(width); },
        [=](Paper& paper, const QRectF& place) {
            paper.save();
            paper.translate(place.center());
            paper.setTransform(turn, true);
            piece.paint(paper, place.translated(-place.center()));
            paper.restore();
        } };
}

Piece addressField(const Look& look, const QString& address)
{
    return box({ .height = 24,
                   .padding = { 9, 0, 9, 0 },
                   .fill = shade(look.dark, 0xFFFFFFFF, 0xFF2E3237),
                   .radius = 12 },
        row({ icon("lock_outlined", 9, look.muted), fitted(words(address, latin(look, 9))),
                space() },
            4));
}

Piece tabCounter(const Look& look)
{
    return box(
        { .width = 14, .height = 14, .radius = 3.5, .border = look.text, .borderWidth = 1.3 },
        words("2", latin(look, 8, 700)));
}

Piece banner(const QString& text, const TextStyle& style, const QColor& fill)
{
    return padded({ 10, 8, 10, 0 },
        box({ .padding = { 10, 6, 10, 6 }, .fill = fill, .radius = 4 },
            row({ words(text, style, Lines::Wrapped), space() })));
}

}

QString siteAddress() { return BuildSettings::gatewayUrl().host(); }

Look site(bool dark)
{
    auto look = messenger(dark);
    look.page = shade(dark, 0xFFF7F7F2, 0xFF15181B);
    look.bar = shade(dark, 0xFFF1F3F4, 0xFF202327);
    look.row = shade(dark, 0xFFFFFFFF, 0xFF1F2327);
    return look;
}

Piece fitted(const Piece& piece)
{
    constexpr qreal anyWidth = 10000;
    const auto size = piece.sizeIn(anyWidth);
    const auto scaleIn = [size](qreal width) { return std::min(1.0, width / size.width()); };
    return { [=](qreal width) { return size * scaleIn(width); },
        [=](Paper& paper, const QRectF& place) {
            const qreal scale = scaleIn(place.width());
            paper.save();
            paper.translate(place.topLeft());
            paper.scale(scale, scale);
            piece.paint(paper, { {}, size });
            paper.restore();
        } };
}

Piece browser(const Look& look, const QString& path, const Piece& page)
{
    const Piece bar = layers({ box({ .fill = look.bar }),
        box({ .height = 38, .padding = { 10, 0, 8, 0 } },
            row({ icon("home_outlined", 16, look.text),
                    addressField(look, siteAddress() + path).growing(), tabCounter(look),
                    icon("more_vert_rounded", 15, look.text) },
                8)) });
    return screen(look, reading(Qt::LeftToRight, bar), clipped(page));
}

Piece panel(const Look& look, const QString& path, const Pieces& parts)
{
    return browser(look, "/panel" + path, column(Pieces { panelBar(look) } + parts));
}

Piece panelBar(const Look& look, qreal menuTap)
{
    const auto sign = [](const QString& name) { return icon(name, 17, Qt::white); };
    return box({ .height = 32, .padding = { 12, 0, 12, 0 }, .fill = look.accent },
        row({ touched(sign("menu_rounded"), menuTap),
                words("حساب شما", look.style(10, 700, Qt::white)), space(), sign("search_rounded"),
                sign("account_circle_outlined") },
            10));
}

Piece card(const Look& look, const Pieces& parts)
{
    const Piece sheet = box({ .fill = look.row,
        .radius = 5,
        .border = look.divider,
        .shadow = 6,
        .shadowColor = QColor(0, 0, 0, 20) });
    return padded(
        { 10, 8, 10, 0 }, layers({ sheet, padded({ 10, 10, 10, 10 }, column(parts, 8)) }));
}

Piece field(const Look& look, const Field& field)
{
    Piece text = words(field.text, latin(look, 9.5));
    if (field.text.isEmpty())
        text = words(field.label, look.style(9.5, 500, look.muted));
    else if (field.isSecret)
        text = row(Pieces(field.text.size(), disc(5, look.text)), 3);
    return touched(box({ .height = 24,
                           .padding = { 8, 0, 8, 0 },
                           .fill = field.text.isEmpty() ? look.row : filled(look),
                           .radius = 4,
                           .border = mixed(look.divider, siteAccent, lit(field.tap)),
                           .borderWidth = field.tap > 0 ? 1.4 : 1 },
                       field.isLeft ? atEnd(text) : centred(text)),
        field.tap, { .left = 26, .top = -10 });
}

Piece siteButton(
    const Look& look, const QString& label, qreal tap, qreal width, const QColor& color)
{
    return centred(button(look,
        { .label = label,
            .fill = color,
            .pressed = mixed(color, Qt::black, 0.18),
            .width = width,
            .height = 26,
            .radius = 4,
            .size = 10,
            .weight = 700,
            .tap = tap }));
}

Piece captcha(const QString& digits)
{
    const auto stroke = [](qreal angle, const QSizeF& size, QRgb color) {
        return at({},
            turned(QTransform().rotateRadians(angle),
                box({ .width = size.width(), .height = size.height(), .fill = QColor(color) })));
    };
    const TextStyle style {
        .font = "Poppins", .size = 15, .weight = 800, .color = 0x8B1E2D, .letterSpacing = 1.5
    };
    return centred(layers({ box({ .width = 84, .height = 26, .fill = Qt::white }),
        stroke(-0.12, { 76, 1.2 }, 0x7A9AB8), stroke(0.2, { 70, 1 }, 0xB0567A),
        at({}, turned(QTransform().shear(-0.2, 0), words(digits, style))) }));
}

Piece successBanner(const Look& look, const QString& text)
{
    return banner(text, look.style(9.5, 500, shade(look.dark, 0xFF3C763D, 0xFF93D3A2)),
        shade(look.dark, 0xFFDFF0D8, 0xFF1D3323));
}

Piece infoBanner(const Look& look, const QString& text)
{
    return banner(text, look.style(9.5, 500, shade(look.dark, 0xFF31708F, 0xFF8CC8E0)),
        shade(look.dark, 0xFFD9EDF7, 0xFF1B2F38));
}

Piece textLine(const Look& look, qreal right)
{
    return padded(
        { 0, 0, right, 0 }, wide(box({ .height = 7, .fill = look.placeholder, .radius = 3.5 })));
}

Piece litValue(const Look& look, const QString& value, qreal size, qreal tap)
{
    return box({ .padding = { 5, 2, 5, 2 },
                   .fill = faint(look.accent, 0.18 * lit(tap)),
                   .radius = 6,
                   .border = faint(look.accent, lit(tap)),
                   .borderWidth = 1.3 },
        words(value, latin(look, size, 600)));
}

}

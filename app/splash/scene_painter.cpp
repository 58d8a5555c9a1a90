/*
 * Draws one frame of the splash scene for the moment a Timeline stands at. Lines, sparks, hub and
 * badges are painted from back to front in units of the scene, then wordmark and progress below
 * them in logical pixels. Lines, hub and badges read their movements from the phase that pulse
 * gives, so that a light leaves the hub, runs along a line and makes the badge pop on its arrival.
 * Shadows, icons and the wordmark are drawn into m_images on first use and reused in later frames.
 */
#include "splash/scene_painter.h"

#include "core/design/icon_provider.h"
#include "splash/curves.h"

#include <QPainterPath>
#include <QtMath>

#include <cmath>

namespace palindorvex::splash {

namespace {

/// The sides of a badge and of the icon in it.
constexpr qreal tile = 17;
constexpr qreal iconSide = 0.58 * tile;

// Slot 0 is at the top and the others follow clockwise, because y grows downwards; five steps of
// 72 degrees make the full circle.
qreal angleOf(int slot) { return 72 * slot - 90; }

QPointF polar(qreal radius, qreal degrees)
{
    return { radius * std::cos(qDegreesToRadians(degrees)),
        radius * std::sin(qDegreesToRadians(degrees)) };
}

QColor faded(QColor color, qreal opacity)
{
    color.setAlphaF(float(color.alphaF() * std::clamp<qreal>(opacity, 0, 1)));
    return color;
}

QPen roundPen(const QColor& color, qreal width)
{
    return QPen(color, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin);
}

/// Draws the piece of a path between two lengths.
void strokePiece(QPainter& painter, const QPainterPath& path, qreal from, qreal to)
{
    const qreal length = path.length();
    // The lengths become fractions, as pointAtPercent takes values from 0 to 1. Four straight
    // pieces are enough to follow the slight bend.
    QPainterPath piece(path.pointAtPercent(std::clamp<qreal>(from / length, 0, 1)));
    constexpr int steps = 4;
    for (int step = 1; step <= steps; ++step) {
        const qreal at = from + (to - from) * step / steps;
        piece.lineTo(path.pointAtPercent(std::clamp<qreal>(at / length, 0, 1)));
    }
    painter.drawPath(piece);
}

/// The line from the hub to a badge, slightly bent.
QPainterPath lineTo(int slot)
{
    // 12.5 is the radius of a hub 25 units wide. 29 lies just under the badge, which is painted
    // later: in slot 0 its near edge is 37 - 8.5 = 28.5 from the centre.
    const qreal angle = angleOf(slot);
    QPainterPath path(polar(12.5, angle));
    path.quadTo(polar(21, angle + 16), polar(29, angle));
    return path;
}

/// Paints the product's sign, white bars and dots, in a box of 1 by 1 around the origin.
void paintProductMark(QPainter& painter)
{
    painter.setPen(Qt::NoPen);
    painter.setBrush(Qt::white);
    constexpr qreal bar = 0.2;
    struct Row {
        qreal y, barStart, dotCentre;
    };
    // The middle row mirrors the other two: its dot spans -0.5 to -0.3, and after a gap of 0.12
    // its bar runs from -0.18 to 0.5.
    for (const auto& row :
        { Row { -0.3, -0.5, 0.4 }, Row { 0, -0.18, -0.4 }, Row { 0.3, -0.5, 0.4 } }) {
        painter.drawRoundedRect(QRectF(row.barStart, row.y - bar / 2, 0.68, bar), bar / 2, bar / 2);
        painter.drawEllipse(QPointF(row.dotCentre, row.y), bar / 2, bar / 2);
    }
}

// The anchor counts from the scene's top left corner, from 0 to 100. The direction is in degrees
// clockwise from straight up, unlike in polar, and the delay is in seconds.
struct Spark {
    QPointF anchor;
    qreal direction, distance, length, delay;
};
constexpr Spark sparks[] = {
    { { 10, 12 }, -80, 5.6, 4.6, 1.0 },
    { { 10, 12 }, -48, 6.2, 5.2, 1.18 },
    { { 10, 12 }, -16, 5.6, 4.6, 1.36 },
    { { 90, 90 }, 110, 5.4, 4.6, 2.1 },
    { { 90, 90 }, 145, 5.4, 4.6, 2.28 },
};

}

// The kept images fit one side and pixel ratio, so another size needs a new painter. The palette
// is held by reference and must outlive this object. The hub takes a quarter of the side but at
// most 88 logical pixels: 25 units at a side of 352, 22 at 400.
ScenePainter::ScenePainter(qreal side, qreal pixelRatio, const Palette& palette)
    : m_side(side)
    , m_unit(side / 100)
    , m_hub(std::min<qreal>(0.25 * side, 88) / m_unit)
    , m_pixelRatio(pixelRatio)
    , m_palette(palette)
{
}

void ScenePainter::paint(QPainter& painter, const Timeline& timeline)
{
    const qreal time = timeline.time();
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    painter.save();
    painter.scale(m_unit, m_unit);
    paintLines(painter, timeline);
    paintSparks(painter, time);
    paintHub(painter, time);
    for (int slot = 0; slot < badgeCount; ++slot)
        paintBadge(painter, timeline, slot);
    painter.restore();

    // From here on lengths are logical pixels, counted from 6 below the square. paintWordmark
    // moves the origin further down, so paintProgress has to come after it.
    painter.translate(0, m_side / 2 + 6);
    paintWordmark(painter, time);
    paintProgress(painter, time);
    prepareNextIcon(timeline.waiting());
}

void ScenePainter::paintLines(QPainter& painter, const Timeline& timeline) const
{
    const qreal time = timeline.time();
    for (int slot = 0; slot < badgeCount; ++slot) {
        const auto path = lineTo(slot);
        const qreal length = path.length();
        const auto color = timeline.badge(slot).messenger.color;

        const qreal shown = segment(ease, time, 0.4 + 0.07 * slot, 1.0 + 0.07 * slot);
        painter.setPen(roundPen(faded(m_palette.dashedLine, shown), 0.62));
        painter.setBrush(Qt::NoBrush);
        // Steps of 0.038 give 27 dashes; the last one starts at 0.988 and is cut off at the end of
        // the path.
        for (qreal at = 0; shown > 0 && at < 1; at += 0.038)
            strokePiece(painter, path, at * length, std::min<qreal>(at + 0.016, 1) * length);

        painter.setPen(Qt::NoPen);
        painter.setBrush(faded(color, segment(ease, time, 0.8, 1.3)));
        painter.drawEllipse(path.pointAtPercent(1), 1.1, 1.1);

        const auto phase = pulse(slot, time);
        if (!phase)
            continue;
        // The light travels from phase 0.04 to 0.34, so at 0.19 it is half way, and it has faded
        // by 0.37. The pop in paintBadge starts at 0.33 to meet it, so these numbers have to
        // change together.
        const qreal opacity = track(
            { { 0, 0 }, { 0.04, 0 }, { 0.08, 1 }, { 0.34, 1 }, { 0.37, 0 }, { 1, 0 } }, *phase);
        const qreal head = length * track({ { 0, 0 }, { 0.04, 0 }, { 0.34, 1 }, { 1, 1 } }, *phase);
        if (opacity <= 0)
            continue;
        painter.setPen(roundPen(faded(color, opacity), 1.15));
        painter.setBrush(Qt::NoBrush);
        strokePiece(painter, path, head, std::min(head + 0.09 * length, length));
    }
}

void ScenePainter::paintSparks(QPainter& painter, qreal time) const
{
    const qreal shown = segment(ease, time, 1.0, 1.5);
    if (shown <= 0)
        return;
    for (const auto& spark : sparks) {
        const qreal since = time - spark.delay;
        // Until its delay has passed, a spark rests at phase 0, short and faint. With a delay of
        // 1.0, time 2.1 gives phase 0.5, where the swell is full.
        const qreal phase = since < 0 ? 0 : std::fmod(since, 2.2) / 2.2;
        const qreal swell = easeInOut(mirrored(2 * phase));
        const qreal radians = qDegreesToRadians(spark.direction);
        const QPointF direction(std::sin(radians), -std::cos(radians));
        const auto centre = spark.anchor - QPointF(50, 50) + direction * spark.distance;
        const auto half = direction * spark.length * (0.6 + 0.4 * swell) / 2;
        painter.setPen(roundPen(faded("#2F98EE", (0.45 + 0.55 * swell) * shown), 1.1));
        painter.drawLine(centre - half, centre + half);
    }
}

void ScenePainter::paintHub(QPainter& painter, qreal time)
{
    struct Ripple {
        qreal delay;
        QColor color;
    };
    painter.setBrush(Qt::NoBrush);
    // The rings start 1.7 seconds apart, half of their period of 3.4, and so take turns. They
    // begin at 0.92 of the hub's size, hidden by the disc painted over them, and are invisible
    // from phase 0.7 on.
    for (const auto& ripple : { Ripple { 0.7, faded(m_palette.accent, 0.4) },
             Ripple { 2.4, faded(m_palette.secondAccent, 0.45) } }) {
        if (time < ripple.delay)
            continue;
        const qreal phase = std::fmod(time - ripple.delay, 3.4) / 3.4;
        const qreal scale = track({ { 0, 0.92 }, { 0.7, 2.1 }, { 1, 2.1 } }, phase, easeOut);
        const qreal opacity = track({ { 0, 0.8 }, { 0.7, 0 }, { 1, 0 } }, phase, easeOut);
        // The pen grows with the ring, and the radius below is shortened by half of it, so that
        // the outer edge lies exactly at the scaled size.
        const qreal width = 0.028 * m_hub * scale;
        painter.setPen(QPen(faded(ripple.color, opacity), width));
        painter.drawEllipse(
            QPointF(), m_hub / 2 * scale - width / 2, m_hub / 2 * scale - width / 2);
    }

    // shadow takes its size in units but its blur in logical pixels, hence the extra m_unit.
    const auto& ground = shadow("hub", QSizeF(m_hub, m_hub), m_hub / 2,
        m_palette.isDark ? QColor("#8C000000") : QColor("#293B4468"), 0.136 * m_hub * m_unit);
    // The image is in device pixels; the two divisions lead to logical pixels and then to units.
    const QSizeF size = QSizeF(ground.size()) / m_pixelRatio / m_unit;
    painter.drawImage(
        QRectF(QPointF(-size.width() / 2, -size.height() / 2 + 0.045 * m_hub), size), ground);
    painter.setPen(Qt::NoPen);
    painter.setBrush(m_palette.surface);
    painter.drawEllipse(QPointF(), m_hub / 2, m_hub / 2);

    const auto phase = pulse(0, time);
    // The hub follows the pulse of slot 0. It is smallest at phase 0.04, just when the light sets
    // out on that slot's line.
    const qreal beat = phase
        ? track({ { 0, 1 }, { 0.04, 0.9 }, { 0.11, 1 }, { 1, 1 } }, *phase, fastOutSlowIn)
        : 1;
    // With a shift of 1.3 to either side the sheen lies wholly outside the disc of radius 0.5, so
    // it can rest there unseen.
    const qreal shift = phase
        ? track({ { 0, -1.3 }, { 0.06, -1.3 }, { 0.26, 1.3 }, { 1, 1.3 } }, *phase, easeInOut)
        : -1.3;
    painter.save();
    const qreal inner = 0.8 * m_hub;
    painter.scale(beat * inner, beat * inner);
    QLinearGradient gradient(-0.5, -0.5, 1.1, 1.1);
    gradient.setColorAt(0, "#4F46E5");
    gradient.setColorAt(1, "#22D3EE");
    painter.setBrush(gradient);
    painter.drawEllipse(QPointF(), 0.5, 0.5);
    painter.save();
    painter.scale(0.48, 0.48);
    paintProductMark(painter);
    painter.restore();
    QLinearGradient sheen(shift - 0.5, -0.175, shift + 0.5, 0.175);
    sheen.setColorAt(0.28, QColor(255, 255, 255, 0));
    sheen.setColorAt(0.5, QColor(255, 255, 255, 128));
    sheen.setColorAt(0.72, QColor(255, 255, 255, 0));
    painter.setBrush(sheen);
    painter.drawEllipse(QPointF(), 0.5, 0.5);
    painter.restore();
}

void ScenePainter::paintBadge(QPainter& painter, const Timeline& timeline, int slot)
{
    const qreal time = timeline.time();
    const qreal entrance = segment(softOut, time, 0.45 + 0.09 * slot, 1.25 + 0.09 * slot);
    if (entrance <= 0)
        return;
    // Without a pulse, phase 0 puts the tracks below in their resting state: no pop, no ring and
    // no tick.
    const auto phase = pulse(slot, time).value_or(0);
    // One rise and fall takes 7.2 seconds, and 0.7 seconds between neighbouring slots keep the
    // badges from floating in step.
    const qreal floating = easeInOut(mirrored(std::fmod(0.7 * slot + time, 7.2) / 3.6));
    const auto centre = polar(37, angleOf(slot)) - QPointF(0, 1.6 * floating);
    const qreal popped
        = track({ { 0, 1 }, { 0.33, 1 }, { 0.4, 1.16 }, { 0.5, 1 }, { 1, 1 } }, phase, bounce);
    const auto state = timeline.badge(slot);

    // A badge is blurred while it comes in.
    const qreal sigma = 6 * (1 - entrance);
    // This leaves 12 units on each side of the tile for the ring, the shadow and the blur.
    const qreal space = tile + 24;
    QImage layer;
    std::optional<QPainter> soft;
    // From an entrance of about 0.992 on, the blur is below this limit and the badge is drawn
    // straight onto the painter, without a layer.
    if (sigma >= 0.05) {
        const int pixels = qCeil(space * m_unit * m_pixelRatio);
        layer = QImage(pixels, pixels, QImage::Format_ARGB32_Premultiplied);
        layer.fill(Qt::transparent);
        soft.emplace(&layer);
        soft->setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
        soft->scale(pixels / space, pixels / space);
        soft->translate(space / 2, space / 2);
    }
    painter.save();
    painter.translate(centre);
    painter.scale(popped * (0.6 + 0.4 * entrance), popped * (0.6 + 0.4 * entrance));
    painter.setOpacity(entrance);
    auto& canvas = soft ? *soft : painter;
    // setOpacity replaces the old value, so later steps have to multiply by this one. It is 1 on
    // the layer, which gets its opacity when it is drawn as a whole, and equals the entrance when
    // there is no layer.
    const qreal ground = canvas.opacity();

    const qreal ringOpacity
        = track({ { 0, 0 }, { 0.33, 0 }, { 0.4, 0.95 }, { 0.6, 0 }, { 1, 0 } }, phase, easeOut);
    const qreal ringScale = track(
        { { 0, 0.94 }, { 0.33, 0.94 }, { 0.4, 1 }, { 0.6, 1.12 }, { 1, 1.12 } }, phase, easeOut);
    if (ringOpacity > 0) {
        const qreal ring = (tile + 2.8) * ringScale;
        canvas.setPen(QPen(faded(state.messenger.color, ringOpacity), 0.8 * ringScale));
        canvas.setBrush(Qt::NoBrush);
        canvas.drawRoundedRect(QRectF(-ring / 2, -ring / 2, ring, ring), 0.34 * ring, 0.34 * ring);
    }

    const auto& shade = shadow(
        "tile", QSizeF(tile, tile), 0.3 * tile, m_palette.tileShadow, m_palette.tileShadowBlur);
    const QSizeF size = QSizeF(shade.size()) / m_pixelRatio / m_unit;
    canvas.drawImage(
        QRectF(QPointF(-size.width() / 2, -size.height() / 2 + m_palette.tileShadowOffset / m_unit),
            size),
        shade);
    canvas.setPen(QPen(m_palette.tileBorder, 1 / m_unit));
    canvas.setBrush(m_palette.surface);
    canvas.drawRoundedRect(QRectF(-tile / 2, -tile / 2, tile, tile), 0.3 * tile, 0.3 * tile);

    canvas.save();
    canvas.setOpacity(ground * std::clamp<qreal>(state.opacity, 0, 1));
    canvas.rotate(state.rotation);
    const qreal picture = iconSide * state.scale;
    canvas.drawImage(QRectF(-picture / 2, -picture / 2, picture, picture), icon(state.messenger));
    canvas.restore();

    // snap swings past its end values, so the opacity is clamped before use, while the scale may
    // overshoot and give the tick its bounce.
    const qreal tickOpacity = track(
        { { 0, 0 }, { 0.35, 0 }, { 0.43, 1 }, { 0.86, 1 }, { 0.96, 0 }, { 1, 0 } }, phase, snap);
    const qreal tickScale
        = track({ { 0, 0.3 }, { 0.35, 0.3 }, { 0.43, 1 }, { 0.86, 1 }, { 0.96, 0.6 }, { 1, 0.6 } },
            phase, snap);
    // The circle is 6.4 wide and sticks out 2.2 beyond the tile's top left corner, which puts its
    // centre at -7.5 on both axes.
    canvas.translate(-tile / 2 - 2.2 + 3.2, -tile / 2 - 2.2 + 3.2);
    paintTick(canvas, ground * std::clamp<qreal>(tickOpacity, 0, 1), tickScale);

    if (soft) {
        // The painter has to end before its layer is read. canvas refers to it, so nothing may be
        // drawn through canvas after this.
        soft.reset();
        painter.drawImage(
            QRectF(-space / 2, -space / 2, space, space), blurred(layer, sigma * m_pixelRatio));
    }
    painter.restore();
}

// Leaves the painter scaled and moved, which is why paintBadge calls it as the last step on its
// canvas.
void ScenePainter::paintTick(QPainter& painter, qreal opacity, qreal scale) const
{
    if (opacity <= 0)
        return;
    constexpr qreal circle = 6.4;
    painter.setOpacity(opacity);
    painter.scale(scale, scale);
    painter.setPen(QPen(m_palette.background, 0.7));
    painter.setBrush(m_palette.success);
    painter.drawEllipse(QPointF(), circle / 2 - 0.35, circle / 2 - 0.35);
    // The tick's points lie on a grid of 12 by 12 that fills 62% of the circle: 6.4 * 0.62 / 12 is
    // about 0.33.
    const qreal grid = circle * (1 - 2 * 0.19) / 12;
    painter.scale(grid, grid);
    painter.translate(-6, -6);
    painter.setPen(roundPen(Qt::white, 2));
    painter.drawPolyline(QPolygonF({ { 2.2, 6.3 }, { 4.6, 8.7 }, { 9.8, 3.3 } }));
}

void ScenePainter::paintWordmark(QPainter& painter, qreal time)
{
    constexpr qreal width = 128;
    auto& wordmark = m_images["wordmark"];
    if (wordmark.isNull()) {
        wordmark = drawIcon("assets/images/splash_wordmark.svg",
            QSize(qRound(width * m_pixelRatio), 0), m_palette.wordmark);
    }
    // The height is needed even while the wordmark is invisible, because the place of the progress
    // bar depends on it. An image without width is divided by 1 instead of 0.
    const qreal height = width * wordmark.height() / std::max(1, wordmark.width());
    const qreal shown = segment(softOut, time, 0.6, 1.4);
    if (shown > 0) {
        const qreal sigma = 5 * (1 - shown) * m_pixelRatio;
        painter.setOpacity(shown);
        painter.drawImage(QRectF(-width / 2, 24 * (1 - shown), width, height),
            sigma < 0.05 ? wordmark : blurred(wordmark, sigma));
    }
    painter.translate(0, height + 22);
}

void ScenePainter::paintProgress(QPainter& painter, qreal time) const
{
    constexpr QRectF bar(-66, 0, 132, 4);
    const qreal shown = segment(softOut, time, 1.0, 1.6);
    if (shown <= 0)
        return;
    painter.setOpacity(shown);
    painter.translate(0, 24 * (1 - shown));
    QPainterPath rounded;
    rounded.addRoundedRect(bar, 2, 2);
    painter.fillPath(rounded, m_palette.progressTrack);

    const qreal width = 0.42 * bar.width();
    const qreal moved = sweep(std::fmod(time, 1.25) / 1.25);
    // The runner goes from 1.1 to the left to 2.6 to the right, in multiples of its own width. The
    // bar is about 2.4 such widths long, so both ends lie outside it and the jump back every 1.25
    // seconds is unseen.
    const QRectF runner(bar.left() + (3.7 * moved - 1.1) * width, 0, width, bar.height());
    QLinearGradient gradient(runner.topLeft(), runner.topRight());
    gradient.setColorAt(0, "#22D3EE");
    gradient.setColorAt(1, m_palette.accent);
    QPainterPath piece;
    piece.addRoundedRect(runner, 2, 2);
    painter.fillPath(piece.intersected(rounded), gradient);
}

const QImage& ScenePainter::shadow(
    const QString& name, QSizeF size, qreal radius, const QColor& color, qreal blur)
{
    // The name alone is the key, so one name must stand for one size, colour and blur, and must
    // differ from the messengers' keys and from the wordmark's. Adding another image can
    // invalidate the returned reference; callers draw with it before that.
    auto& image = m_images[name];
    if (!image.isNull())
        return image;
    const qreal scale = m_unit * m_pixelRatio;
    // The margin is three times the sigma used below. A blur of 20 at pixel ratio 2 gives 60
    // pixels, as far as three passes with radius 20 reach.
    const qreal margin = 1.5 * blur * m_pixelRatio;
    const QSizeF box = size * scale;
    image = QImage(
        (box + QSizeF(2 * margin, 2 * margin)).toSize(), QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    painter.setBrush(color);
    painter.drawRoundedRect(QRectF({ margin, margin }, box), radius * scale, radius * scale);
    painter.end();
    image = blurred(image, blur / 2 * m_pixelRatio);
    return image;
}

const QImage& ScenePainter::icon(const Messenger& messenger)
{
    auto& image = m_images[messenger.key];
    if (image.isNull()) {
        // The extra fifth keeps the icon sharp while its badge pops up to 1.16 times its size.
        const int pixels = qCeil(iconSide * m_unit * m_pixelRatio * 1.2);
        const bool isTinted = messenger.isMonochrome && m_palette.isDark;
        image = drawIcon("assets/icons/" + messenger.key + ".svg", QSize(pixels, pixels),
            isTinted ? QColor(Qt::white) : QColor());
    }
    return image;
}

/// Draws one of the next icons in each frame, so that none has to be drawn when its messenger
/// appears.
void ScenePainter::prepareNextIcon(const QList<Messenger>& waiting)
{
    // icon leaves an entry even when the image comes out null, so the search moves on to the next
    // messenger in the following frame.
    const auto next = std::find_if(waiting.begin(), waiting.end(),
        [this](const Messenger& messenger) { return !m_images.contains(messenger.key); });
    if (next != waiting.end())
        icon(*next);
}

}

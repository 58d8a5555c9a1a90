#pragma once

#include <QColor>
#include <QPolygonF>
#include <QRectF>
#include <QTransform>

#include <array>
#include <variant>

// What the editor does to a picture, as data: the picture can be made from it at any size. Places
// and lengths are in the picture's own pixels.
namespace palindorvex::image_editor {

/// The turn and the flip of a picture, and the part of it that stays.
struct Crop {
    int quarterTurns = 0; ///< Clockwise, 0 to 3.
    bool isFlipped = false; ///< Left for right, after the turns.
    QRectF area; ///< Before the turns; empty keeps everything.

    /// As the person sees it, whatever was turned or flipped before.
    void turnLeft();
    void flip() { isFlipped = !isFlipped; }

    QRectF areaOf(QSizeF picture) const;
    /// The size of the area after the turns.
    QSizeF sizeOf(QSizeF picture) const;
    /// From the picture to the area, turned, flipped and scaled to that width.
    QTransform toResult(QSizeF picture, qreal width) const;

    bool operator==(const Crop&) const = default;
};

/// Where the eraser went over a drawing, in the drawing's own places.
struct Erasure {
    QPolygonF path;
    qreal width = 0;

    bool operator==(const Erasure&) const = default;
};

struct Drawing {
    enum Shape { Free, Arrow, Line, DashedLine, Rectangle, Circle, Polygon, Blur, Pixelate };

    Shape shape = Free;
    /// The way of the pen or the corners; two opposite ones for a rectangle, a circle and a cover.
    QPolygonF points;
    QColor color;
    qreal width = 0;
    qreal opacity = 1;
    bool isFilled = false;
    QList<Erasure> erasures;

    /// Covers hide what lies under them.
    bool isCover() const { return shape == Blur || shape == Pixelate; }
    bool operator==(const Drawing&) const = default;
};

struct Writing {
    QString text;
    QColor color;
    Qt::Alignment alignment = Qt::AlignHCenter;
    /// The text stands on a plate of its colour.
    bool hasPlate = false;
    /// Where lines break, in a font of `fontSize`.
    qreal lineWidth = 0;

    static constexpr int fontSize = 100;
    bool operator==(const Writing&) const = default;
};

/// Something on top of the picture that can be moved, turned and scaled.
struct Layer {
    std::variant<Drawing, Writing> content;
    /// From the content's own places to the picture's.
    QTransform placement;

    bool operator==(const Layer&) const = default;
};

enum class Tuning {
    Brightness,
    Contrast,
    Saturation,
    Exposure,
    Hue,
    Temperature,
    Sharpness,
    Fade,
    Luminance,
};
constexpr int tuningCount = 9;

struct Edit {
    Crop crop;
    /// From -100 to 100 each.
    std::array<int, tuningCount> tunings {};
    /// Its place in `filters()`; 0 is none.
    int filter = 0;
    /// From 0 to 100.
    int blur = 0;
    /// The lowest first.
    QList<Layer> layers;

    int tuning(Tuning tuning) const { return tunings[int(tuning)]; }
    bool operator==(const Edit&) const = default;
};

}

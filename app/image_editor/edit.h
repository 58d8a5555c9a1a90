#pragma once

#include <QColor>
#include <QPolygonF>
#include <QRectF>
#include <QTransform>

#include <array>
#include <variant>

// The changes to a picture as data, from which the picture can be made at any size. Places and
// lengths are in pixels of the original picture.
namespace palindorvex::image_editor {

/// The turn and the flip of a picture, and the part of it that stays.
struct Crop {
    int quarterTurns = 0; ///< Clockwise, 0 to 3.
    bool isFlipped = false; ///< Left for right, after the turns.
    QRectF area; ///< Before the turns; empty keeps everything.

    /// Turns the picture to the left as the user sees it, whatever was turned or flipped before.
    void turnLeft();
    void flip() { isFlipped = !isFlipped; }

    QRectF areaOf(QSizeF picture) const;
    /// The size of the area after the turns.
    QSizeF sizeOf(QSizeF picture) const;
    /// Maps places of the picture to places of the result, which is turned, flipped, cropped and
    /// scaled to that width.
    QTransform toResult(QSizeF picture, qreal width) const;

    bool operator==(const Crop&) const = default;
};

/// A stroke of the eraser over a drawing, in places of that drawing.
struct Erasure {
    QPolygonF path;
    qreal width = 0;

    bool operator==(const Erasure&) const = default;
};

struct Drawing {
    enum Shape { Free, Arrow, Line, DashedLine, Rectangle, Circle, Polygon, Blur, Pixelate };

    Shape shape = Free;
    /// The points of a free stroke, or the corners. A rectangle, a circle and a cover have two
    /// opposite ones.
    QPolygonF points;
    QColor color;
    qreal width = 0;
    qreal opacity = 1;
    bool isFilled = false;
    QList<Erasure> erasures;

    /// Whether the drawing hides what lies under it.
    bool isCover() const { return shape == Blur || shape == Pixelate; }
    bool operator==(const Drawing&) const = default;
};

struct Writing {
    QString text;
    QColor color;
    Qt::Alignment alignment = Qt::AlignHCenter;
    /// Whether the text stands on a plate of its colour.
    bool hasPlate = false;
    /// The width at which lines break, for a font of `fontSize`.
    qreal lineWidth = 0;

    static constexpr int fontSize = 100;
    bool operator==(const Writing&) const = default;
};

/// A drawing or a text on top of the picture, which can be moved, turned and scaled.
struct Layer {
    std::variant<Drawing, Writing> content;
    /// Maps places of the content to places of the picture.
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
    /// One value for each `Tuning`, from -100 to 100.
    std::array<int, tuningCount> tunings {};
    /// The index of the filter in filterNames(); 0 for none.
    int filter = 0;
    /// How strongly the whole picture is blurred, from 0 to 100.
    int blur = 0;
    /// The drawings and texts on the picture, the lowest first.
    QList<Layer> layers;

    int tuning(Tuning tuning) const { return tunings[int(tuning)]; }
    bool operator==(const Edit&) const = default;
};

}

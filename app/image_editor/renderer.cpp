#include "image_editor/renderer.h"

#include "image_editor/layer_painter.h"
#include "image_editor/pixels.h"

#include <QPainter>

namespace palindorvex::image_editor {

namespace {

constexpr int sketchSide = 2048;
constexpr int sampleSide = 144;

int longSide(QSize size) { return std::max(size.width(), size.height()); }

Edit withoutLayers(Edit edit)
{
    edit.layers.clear();
    return edit;
}

QImage turned(const QImage& image, const Crop& crop)
{
    const auto upright = crop.quarterTurns == 0
        ? image
        : image.transformed(QTransform().rotate(90 * crop.quarterTurns));
    return crop.isFlipped ? upright.mirrored(true, false) : upright;
}

}

Renderer::Renderer(const QImage& picture)
    : m_picture(picture.convertToFormat(
          picture.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied : QImage::Format_RGB32))
    , m_sketch(m_picture)
{
    if (longSide(picture.size()) > sketchSide) {
        m_sketch = m_picture.scaled(
            sketchSide, sketchSide, Qt::KeepAspectRatio, Qt::SmoothTransformation);
    }
}

QImage Renderer::sample(const Crop& crop) const
{
    const auto area = crop.areaOf(pictureSize());
    const qreal scale = qreal(m_sketch.width()) / m_picture.width();
    const qreal side = scale * std::min(area.width(), area.height());
    QRectF middle(0, 0, side, side);
    middle.moveCenter(scale * area.center());
    const auto image
        = m_sketch.copy(middle.toRect() & m_sketch.rect())
              .scaled(sampleSide, sampleSide, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    return turned(image, crop);
}

QImage Renderer::render(const Edit& edit, QSize limit)
{
    const auto whole = edit.crop.sizeOf(pictureSize());
    const auto size = (whole.width() > limit.width() || whole.height() > limit.height()
            ? whole.scaled(limit, Qt::KeepAspectRatio)
            : whole)
                          .toSize()
                          .expandedTo({ 1, 1 });
    QImage result = ground(edit, size);
    if (edit.layers.isEmpty())
        return result;
    const auto toResult = edit.crop.toResult(pictureSize(), size.width());
    QPainter painter(&result);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    painter.setWorldTransform(toResult);
    const Backdrop backdrop { result, toResult };
    for (const auto& layer : edit.layers)
        paintLayer(painter, layer, backdrop);
    painter.end();
    return result;
}

const QImage& Renderer::ground(const Edit& edit, QSize size)
{
    const auto wanted = withoutLayers(edit);
    if (m_ground.size() == size && m_groundEdit == wanted)
        return m_ground;
    if (m_framed.size() != size || m_framedCrop != edit.crop) {
        m_framed = framed(edit.crop, size);
        m_framedCrop = edit.crop;
    }
    m_ground = colored(m_framed, edit);
    m_groundEdit = wanted;
    return m_ground;
}

QImage Renderer::framed(const Crop& crop, QSize size) const
{
    const auto area = crop.areaOf(pictureSize());
    const auto unturned = crop.quarterTurns % 2 ? size.transposed() : size;
    const qreal sketchScale = qreal(m_sketch.width()) / m_picture.width();
    const bool isSketchEnough = area.width() * sketchScale >= unturned.width();
    const QImage& source = isSketchEnough ? m_sketch : m_picture;
    const qreal scale = isSketchEnough ? sketchScale : 1;
    const QRectF part(area.topLeft() * scale, area.size() * scale);
    auto image = source.copy(part.toRect() & source.rect());
    if (image.size() != unturned)
        image = image.scaled(unturned, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    return turned(image, crop);
}

QImage Renderer::colored(QImage image, const Edit& edit) const
{
    const auto format = image.format();
    const bool hasAlpha = image.hasAlphaChannel();
    const qreal scale = edit.crop.sizeOf(pictureSize()).width() / image.width();
    const qreal side = longSide(m_picture.size()) / scale;
    const auto colors = colorsOf(edit);
    const int sharpness = edit.tuning(Tuning::Sharpness);
    if (colors != ColorMatrix() || sharpness != 0) {
        // The colours can only be changed while they aren't multiplied by the transparency.
        if (hasAlpha)
            image.convertTo(QImage::Format_ARGB32);
        recolor(image, colors);
        if (sharpness != 0)
            sharpen(image, side / 1600, sharpness / 100.0 * (sharpness > 0 ? 1.6 : 1));
        image.convertTo(format);
    }
    return edit.blur == 0 ? image : blurred(image, side * edit.blur / 100 * 0.02);
}

}

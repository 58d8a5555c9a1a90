#include "image_editor/pixels.h"

#include <QtMath>

namespace palindorvex::image_editor {

namespace {

/// The largest radius that is blurred directly. For a larger one, a smaller copy is blurred and
/// scaled up again: nobody sees the difference.
constexpr qreal largestKernelRadius = 2;

inline int clampToByte(int value) { return value < 0 ? 0 : value > 255 ? 255 : value; }

/// The weights of a pixel and its neighbours in a blur, the pixel's own first. All together are
/// 256.
QList<int> gaussianWeights(qreal radius)
{
    const int reach = qCeil(radius * 2.6);
    QList<qreal> weights;
    qreal sum = 0;
    for (int distance = 0; distance <= reach; ++distance) {
        weights.append(qExp(-distance * distance / (2 * radius * radius)));
        sum += distance == 0 ? weights[0] : 2 * weights[distance];
    }
    QList<int> rounded { 256 };
    for (int distance = 1; distance <= reach; ++distance) {
        rounded.append(qRound(256 * weights[distance] / sum));
        rounded[0] -= 2 * rounded[distance];
    }
    return rounded;
}

/// Blurs all channels of a line at once. `bytesApart` leads from one pixel to its neighbour. The
/// sums never need more than 16 bits, since the weights add up to 256.
void addNeighbours(const uchar* line, uchar* result, int bytes, int bytesApart,
    const QList<int>& weights, QList<quint16>& sums)
{
    quint16* sum = sums.data();
    const auto middle = quint16(weights[0]);
    for (int i = 0; i < bytes; ++i)
        sum[i] = 128 + middle * line[i];
    for (int distance = 1; distance < weights.size(); ++distance) {
        const auto weight = quint16(weights[distance]);
        const uchar* before = line - qptrdiff(distance) * bytesApart;
        const uchar* after = line + qptrdiff(distance) * bytesApart;
        for (int i = 0; i < bytes; ++i)
            sum[i] += weight * (before[i] + after[i]);
    }
    for (int i = 0; i < bytes; ++i)
        result[i] = uchar(sum[i] >> 8);
}

/// The image with its outermost pixels repeated round it.
QImage widened(const QImage& image, int margin)
{
    QImage wide(image.width() + 2 * margin, image.height() + 2 * margin, image.format());
    for (int y = 0; y < wide.height(); ++y) {
        const auto* source = reinterpret_cast<const QRgb*>(
            image.constScanLine(std::clamp(y - margin, 0, image.height() - 1)));
        auto* line = reinterpret_cast<QRgb*>(wide.scanLine(y));
        std::fill_n(line, margin, source[0]);
        std::copy_n(source, image.width(), line + margin);
        std::fill_n(line + margin + image.width(), margin, source[image.width() - 1]);
    }
    return wide;
}

QImage convolved(const QImage& image, const QList<int>& weights)
{
    const int margin = int(weights.size()) - 1;
    QImage wide = widened(image, margin);
    QImage across(image.width(), wide.height(), image.format());
    const int bytes = image.width() * 4;
    QList<quint16> sums(bytes);
    for (int y = 0; y < wide.height(); ++y)
        addNeighbours(
            wide.constScanLine(y) + margin * 4, across.scanLine(y), bytes, 4, weights, sums);
    QImage result(image.size(), image.format());
    for (int y = 0; y < image.height(); ++y) {
        addNeighbours(across.constScanLine(y + margin), result.scanLine(y), bytes,
            int(across.bytesPerLine()), weights, sums);
    }
    return result;
}

}

void recolor(QImage& image, const ColorMatrix& colors)
{
    constexpr int one = 1024;
    int factors[3][4];
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 4; ++column)
            factors[row][column] = qRound(colors.rows[row][column] * one);
    }
    const int width = image.width(), height = image.height();
    for (int y = 0; y < height; ++y) {
        auto* line = reinterpret_cast<QRgb*>(image.scanLine(y));
        for (int x = 0; x < width; ++x) {
            const int red = qRed(line[x]), green = qGreen(line[x]), blue = qBlue(line[x]);
            const auto channel = [&](const int(&factor)[4]) {
                return clampToByte(
                    (factor[0] * red + factor[1] * green + factor[2] * blue + factor[3] + one / 2)
                    / one);
            };
            line[x] = qRgba(
                channel(factors[0]), channel(factors[1]), channel(factors[2]), qAlpha(line[x]));
        }
    }
}

QImage blurred(const QImage& image, qreal radius)
{
    if (radius < 0.2 || image.isNull())
        return image;
    if (radius <= largestKernelRadius)
        return convolved(image, gaussianWeights(radius));
    const qreal shrinking = radius / largestKernelRadius;
    const auto small = (QSizeF(image.size()) / shrinking).toSize().expandedTo({ 1, 1 });
    return convolved(image.scaled(small, Qt::IgnoreAspectRatio, Qt::SmoothTransformation),
        gaussianWeights(largestKernelRadius))
        .scaled(image.size(), Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
}

void sharpen(QImage& image, qreal radius, qreal amount)
{
    const auto soft = blurred(image, radius);
    const int factor = qRound(amount * 256);
    const int bytes = image.width() * 4, height = image.height();
    for (int y = 0; y < height; ++y) {
        auto* line = image.scanLine(y);
        const auto* softLine = soft.constScanLine(y);
        for (int i = 0; i < bytes; ++i)
            line[i] = uchar(clampToByte(line[i] + factor * (line[i] - softLine[i]) / 256));
    }
}

}

/*
 * Blurs an image by averaging along its rows and then its columns, three times over. Rows go from
 * the image into a second buffer and columns come back, so the result ends up in the image.
 */
#include "splash/scene_painter.h"

#include <cmath>

namespace palindorvex::splash {

namespace {

/// Averages each pixel with its neighbours along one direction.
void boxBlur(const uchar* source, uchar* target, int length, int stride, int radius)
{
    // Pixels beyond the ends count as zero, since the divisor stays the full width: with radius 2,
    // the first pixel is a sum of three divided by five.
    const int width = 2 * radius + 1;
    for (int channel = 0; channel < 4; ++channel) {
        int sum = 0;
        for (int i = 0; i < std::min(radius, length); ++i)
            sum += source[i * stride + channel];
        for (int i = 0; i < length; ++i) {
            if (i + radius < length)
                sum += source[(i + radius) * stride + channel];
            if (i - radius > 0)
                sum -= source[(i - radius - 1) * stride + channel];
            target[i * stride + channel] = uchar(sum / width);
        }
    }
}

}

QImage blurred(QImage image, qreal sigma)
{
    // Three box blurs with this radius come close to a Gaussian blur.
    const int radius = int(std::round((std::sqrt(4 * sigma * sigma + 1) - 1) / 2));
    // A sigma below about 0.87 gives radius 0 and leaves the image as it was.
    if (radius < 1)
        return image;
    // boxBlur needs four bytes per pixel, and premultiplied colours keep transparent pixels from
    // tinting their neighbours.
    image = image.convertToFormat(QImage::Format_ARGB32_Premultiplied);
    QImage other(image.size(), image.format());
    other.setDevicePixelRatio(image.devicePixelRatio());
    const int line = int(image.bytesPerLine());
    for (int pass = 0; pass < 3; ++pass) {
        for (int y = 0; y < image.height(); ++y)
            boxBlur(image.constScanLine(y), other.scanLine(y), image.width(), 4, radius);
        for (int x = 0; x < image.width(); ++x)
            boxBlur(other.constBits() + 4 * x, image.bits() + 4 * x, image.height(), line, radius);
    }
    return image;
}

}

#pragma once

#include <QByteArray>

class QImage;

namespace palindorvex::service {

// PNG images that look different for every seed and the same in every run.

QByteArray avatarPicture(uint seed);
/// Books on a shelf.
QImage shelf(uint seed, int width, int height);
QByteArray photo(uint seed);
/// What a linking code looks like; it holds nothing to scan.
QByteArray linkingCode(uint seed);

}

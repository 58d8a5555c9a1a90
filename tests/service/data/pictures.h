#pragma once

#include <QByteArray>

namespace palindorvex::service {

// PNG images that look different for every seed and the same in every run.

QByteArray avatarPicture(uint seed);
/// Books on a shelf.
QByteArray photo(uint seed, int width, int height);
/// What a linking code looks like; it holds nothing to scan.
QByteArray linkingCode(uint seed);

}

#pragma once

#include <QByteArray>

class QImage;

namespace palindorvex::service {

// These pictures differ from seed to seed, but are the same in every run. Those in a QByteArray are
// PNG files.

QByteArray avatarPicture(uint seed);
/// A drawing of books on a shelf.
QImage shelf(uint seed, int width, int height);
QByteArray photo(uint seed);
/// A picture that looks like a QR code. It holds nothing to scan.
QByteArray linkingCode(uint seed);

}

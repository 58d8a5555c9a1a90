#pragma once

#include <QByteArray>

namespace palindorvex::service {

// These functions make small real files that any player or reader opens.

/// A WAV file with three seconds of a soft melody.
QByteArray melody(uint seed);
/// An AVI file that moves along a bookshelf for three seconds.
QByteArray film(uint seed);
/// An animated WebP picture, as messengers send their stickers.
QByteArray sticker(uint seed);
/// A PDF file with one page and a line of text.
QByteArray leaflet();

}

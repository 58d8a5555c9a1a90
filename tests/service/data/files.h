#pragma once

#include <QByteArray>

namespace palindorvex::service {

// Small real files that any player or reader opens.

/// Three seconds of a soft melody, as WAV.
QByteArray melody(uint seed);
/// Three seconds along a bookshelf, as AVI.
QByteArray film(uint seed);
/// One page with a line of text, as PDF.
QByteArray leaflet();

}

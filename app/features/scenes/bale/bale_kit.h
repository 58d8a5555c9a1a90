#pragma once

#include "features/scenes/drawing/kit.h"

// What only Bale's screens have.
namespace palindorvex::scenes::bale {

inline constexpr auto blue = qRgb(0x2F, 0x80, 0xED);

Look palette(bool dark);

struct Header {
    QString title;
    QString sub;
    /// Without one, the title stands in the middle.
    Piece avatar;
    /// Right behind the title.
    Piece after;
    qreal tap = 0;
};
Piece page(const Look& look, const Header& header, const Piece& body);
/// The messages over the field in which the next one is typed and sent.
Piece chat(const Look& look, const Header& header, const Pieces& messages, const QString& next = {},
    qreal tap = 0);
/// A bot that nobody has started yet.
Piece newChat(const Look& look, const Header& header, qreal tap);

/// The query is typed, then the results come.
Piece search(const Look& look, const QString& query, const QString& heading, const Piece& results,
    qreal tap);

/// Between two parts of a list, with what the next one holds.
Piece band(const Look& look, const QString& heading = {}, const QString& count = {});
Piece fatherAvatar(qreal size);
/// White, for the bar.
Piece dots();
Piece back();

}

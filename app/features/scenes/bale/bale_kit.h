#pragma once

#include "features/scenes/drawing/kit.h"

// The pieces that only Bale's screens have.
namespace palindorvex::scenes::bale {

inline constexpr auto blue = qRgb(0x2F, 0x80, 0xED);

Look palette(bool dark);

struct Header {
    QString title;
    QString sub;
    /// The picture of the chat. Without one, the title stands in the middle.
    Piece avatar;
    /// What stands right behind the title.
    Piece after;
    qreal tap = 0;
};
Piece page(const Look& look, const Header& header, const Piece& body);
/// The page of a chat: its messages, and below them the field in which `next` is typed and sent.
Piece chat(const Look& look, const Header& header, const Pieces& messages, const QString& next = {},
    qreal tap = 0);
/// The chat with a bot that nobody has started yet.
Piece newChat(const Look& look, const Header& header, qreal tap);

/// The page of a search: the query is typed, then the results come.
Piece search(const Look& look, const QString& query, const QString& heading, const Piece& results,
    qreal tap);

/// A band between two parts of a list, which says what the next part holds, and how much.
Piece band(const Look& look, const QString& heading = {}, const QString& count = {});
Piece fatherAvatar(qreal size);
/// dots() and back() are white icons for the bar.
Piece dots();
Piece back();

}

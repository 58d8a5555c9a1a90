#pragma once

#include "features/scenes/drawing/kit.h"

// The pieces that only Eitaa's screens have. The gateway's site also uses some of them.
namespace palindorvex::scenes::eitaa {

/// The address of the channel that serves as an example.
inline constexpr auto channelAddress = "eitaa.com/my_channel";
/// The name of the gateway's account in Eitaa.
inline constexpr auto gatewayName = "توومیرل";

Look messenger(bool dark);
/// The colour behind a field for a message or a search.
QColor filled(const Look& look);
/// The style of handles, addresses and numbers.
TextStyle latin(const Look& look, qreal size, int weight = 500, const QColor& color = {});

struct Header {
    QString title;
    QString sub;
    QString lead = "arrow_forward_rounded";
    Piece avatar;
    Pieces actions;
    /// The tap on the title.
    qreal tap = 0;
};
Piece page(const Look& look, const Header& header, const Piece& body);
/// The page of a chat: the messages over the wallpaper, and below them the field, in which `hint`
/// stands.
Piece chat(const Look& look, const Header& header, const Pieces& messages, const QString& hint);

/// An icon in the header.
Piece action(const Look& look, const QString& name, qreal size = 16);
/// A row that lights up this far from the edges of the screen. Its text is still in line with the
/// other rows.
Piece insetRow(Look look, const Row& row, qreal inset);
/// A round button that floats over a list, at the left.
Piece floatingButton(const Look& look, const QString& icon, qreal size, qreal tap = 0);
/// A band between two parts of a page.
Piece band(const Look& look);
Piece date(const Look& look, const QString& text);
Piece searchField(const Look& look);

Piece channelAvatar(const QString& name, qreal size);
Piece gatewayLogo(qreal size);

}

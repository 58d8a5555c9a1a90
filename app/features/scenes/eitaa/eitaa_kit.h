#pragma once

#include "features/scenes/drawing/kit.h"

// What only Eitaa's screens have; the gateway's site shares a part of it.
namespace palindorvex::scenes::eitaa {

/// Of a channel that serves as an example.
inline constexpr auto channelAddress = "eitaa.com/my_channel";
/// The gateway's, which appears as an account in Eitaa.
inline constexpr auto gatewayName = "توومیرل";

Look messenger(bool dark);
/// Behind what is written or searched.
QColor filled(const Look& look);
/// Handles, addresses and numbers.
TextStyle latin(const Look& look, qreal size, int weight = 500, const QColor& color = {});

struct Header {
    QString title;
    QString sub;
    QString lead = "arrow_forward_rounded";
    Piece avatar;
    Pieces actions;
    /// On the title.
    qreal tap = 0;
};
Piece page(const Look& look, const Header& header, const Piece& body);
/// The same over the wallpaper; the messages stand at the bottom, above the field with the hint.
Piece chat(const Look& look, const Header& header, const Pieces& messages, const QString& hint);

/// An icon of the header.
Piece action(const Look& look, const QString& name, qreal size = 16);
/// With room around its light, but in line with the other rows.
Piece insetRow(Look look, const Row& row, qreal inset);
/// Floats over a list, at the left.
Piece floatingButton(const Look& look, const QString& icon, qreal size, qreal tap = 0);
/// Between two parts of a page.
Piece band(const Look& look);
Piece date(const Look& look, const QString& text);
Piece searchField(const Look& look);

Piece channelAvatar(const QString& name, qreal size);
Piece gatewayLogo(qreal size);

}

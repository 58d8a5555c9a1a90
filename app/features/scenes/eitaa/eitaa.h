#pragma once

#include "features/scenes/player/scene_move.h"

// Eitaa's own screens and the web site of Tovmirel, the gateway to its channels, always in Persian,
// and what the user does on them.
namespace palindorvex::scenes {

/// Make the gateway's account an administrator of a channel.
SceneMoves eitaaSenderMoves();
/// Give that account its rights.
SceneMoves eitaaRightsMoves();
/// Sign up on the gateway's site, and find the password in Eitaa.
SceneMoves eitaaRegisterMoves();
/// Sign in there.
SceneMoves eitaaLoginMoves();
/// Make a token there and copy it.
SceneMoves eitaaApiMoves();
/// Add a channel there and copy its number.
SceneMoves eitaaSiteMoves();

Piece eitaaChannelScreen(const QString& name, bool dark, qreal tap);
Piece eitaaInfoScreen(const QString& name, bool dark, qreal tap);
Piece eitaaEditScreen(const QString& name, bool dark, qreal tap);
Piece eitaaAdminsScreen(bool dark, qreal tap);
Piece eitaaAdminSearchScreen(bool dark, qreal tap);
/// The steps from 0 to 2: the closed group of rights, what is in it, saving.
Piece eitaaRightsScreen(int step, bool dark, qreal tap);
/// The list of chats with the gateway's, then the message in it.
Piece eitaaMessageScreen(int step, bool dark, qreal tap);

/// First the fields, then the digits of the picture and the button.
Piece tovmirelRegisterScreen(int step, bool dark, qreal tap);
Piece tovmirelLoginScreen(int step, bool dark, qreal tap);
/// First the menu's button, then the item of that name in the open menu.
Piece tovmirelPanelScreen(const QString& item, int step, bool dark, qreal tap);
/// Before and after the token is made.
Piece tovmirelApiScreen(int step, bool dark, qreal tap);
Piece tovmirelAddChannelScreen(bool dark, qreal tap);
Piece tovmirelChannelsScreen(bool dark, qreal tap);

}

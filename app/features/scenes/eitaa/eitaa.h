#pragma once

#include "features/scenes/player/scene_move.h"

// Eitaa's own screens and the web site of Tovmirel, the gateway to its channels, always in Persian,
// and what the user does on them.
namespace palindorvex::scenes {

/// Shows how to make the gateway's account an administrator of a channel.
SceneMoves eitaaSenderMoves();
/// Shows how to give that account its rights.
SceneMoves eitaaRightsMoves();
/// Shows how to sign up on the gateway's site, and where in Eitaa the password is.
SceneMoves eitaaRegisterMoves();
/// Shows how to sign in to the gateway's site.
SceneMoves eitaaLoginMoves();
/// Shows how to make a token on the gateway's site and copy it.
SceneMoves eitaaApiMoves();
/// Shows how to add a channel on the gateway's site and copy its number.
SceneMoves eitaaSiteMoves();

Piece eitaaChannelScreen(const QString& name, bool dark, qreal tap);
Piece eitaaInfoScreen(const QString& name, bool dark, qreal tap);
Piece eitaaEditScreen(const QString& name, bool dark, qreal tap);
Piece eitaaAdminsScreen(bool dark, qreal tap);
Piece eitaaAdminSearchScreen(bool dark, qreal tap);
/// The steps 0 to 2 show the closed group of rights, what is in it, and saving.
Piece eitaaRightsScreen(int step, bool dark, qreal tap);
/// Step 0 shows the list of chats with the gateway's among them, and step 1 the message in that
/// chat.
Piece eitaaMessageScreen(int step, bool dark, qreal tap);

/// Step 0 fills in the fields; step 1 types the digits of the picture and presses the button.
Piece tovmirelRegisterScreen(int step, bool dark, qreal tap);
Piece tovmirelLoginScreen(int step, bool dark, qreal tap);
/// Step 0 presses the menu's button; step 1 presses the item of this name in the open menu.
Piece tovmirelPanelScreen(const QString& item, int step, bool dark, qreal tap);
/// Step 0 shows the page before the token is made, and step 1 after that.
Piece tovmirelApiScreen(int step, bool dark, qreal tap);
Piece tovmirelAddChannelScreen(bool dark, qreal tap);
Piece tovmirelChannelsScreen(bool dark, qreal tap);

}

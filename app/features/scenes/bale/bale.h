#pragma once

#include "features/scenes/player/scene_move.h"

// Bale's own screens, always in Persian, and what the user does on them.
namespace palindorvex::scenes {

/// Find BotFather and start it.
SceneMoves baleFatherOpenMoves();
/// Raise one's bots to level 2, with the national ID and the birth date.
SceneMoves baleFatherLevelMoves();
/// Make a bot there and copy its token.
SceneMoves baleFatherCreateMoves();
/// Let the bot join groups.
SceneMoves baleGroupsMoves(const QString& username = "myshop_bot");
/// Start the bot, or Bale doesn't find it among those who can be administrators.
SceneMoves baleStartMoves(const QString& botId, const QString& bot);
/// Make the bot an administrator of a channel or group.
SceneMoves baleAdminMoves(const QString& botId, const QString& bot, bool isChannel);
/// Give the new administrator its rights and all messages.
SceneMoves baleRightsMoves(const QString& bot, bool isChannel);
/// How somebody else starts a chat with the bot.
SceneMoves balePersonMoves(const QString& bot);

Piece baleFatherSearchScreen(bool dark, qreal tap);
Piece baleFatherStartScreen(bool dark, qreal tap);
/// The finger is on one of the keys: 0 makes a bot, 1 lists the bots, 2 raises their level.
Piece baleFatherWelcomeScreen(int key, bool dark, qreal tap);
/// The steps from 0 to 4: the key, the national ID, the question for the birth date, its wheels,
/// the end.
Piece baleFatherLevelScreen(int step, bool dark, qreal tap);
/// The steps from 0 to 3: the key, the name, the username, the token.
Piece baleFatherCreateScreen(const QString& bot, int step, bool dark, qreal tap);
/// The steps from 0 to 3: the key, the bot, its menu, the end.
Piece baleFatherGroupsScreen(const QString& username, int step, bool dark, qreal tap);

Piece baleSearchScreen(const QString& botId, const QString& bot, bool dark, qreal tap);
Piece baleBotChatScreen(const QString& bot, bool isStarted, bool dark, qreal tap);
/// A still picture: there is nothing to tap.
Piece baleStartSentScreen(const QString& chat, bool dark, qreal tap);
Piece baleChatScreen(bool isChannel, const QString& chat, bool dark, qreal tap);
Piece baleProfileScreen(bool isChannel, const QString& chat, bool dark, qreal tap);
/// What the finger is on in the list of administrators.
enum class BaleAdmins { Add, Dots, Menu, Dialog };
Piece baleAdminsScreen(const QString& bot, bool isChannel, BaleAdmins target, bool dark, qreal tap);
Piece baleAdminSearchScreen(const QString& botId, const QString& bot, bool dark, qreal tap);
Piece baleRightsScreen(const QString& bot, bool isChannel, bool dark, qreal tap);

}

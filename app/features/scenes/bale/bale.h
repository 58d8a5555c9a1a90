#pragma once

#include "features/scenes/player/scene_move.h"

// Bale's own screens, always in Persian, and what the user does on them.
namespace palindorvex::scenes {

/// Shows how to find BotFather and start it.
SceneMoves baleFatherOpenMoves();
/// Shows how to raise one's bots to level 2, with the national ID and the birth date.
SceneMoves baleFatherLevelMoves();
/// Shows how to make a bot with BotFather and copy the bot's token.
SceneMoves baleFatherCreateMoves();
/// Shows how to let the bot join groups.
SceneMoves baleGroupsMoves(const QString& username = "myshop_bot");
/// Shows how to start the bot. Before that, Bale doesn't find it among those who can be
/// administrators.
SceneMoves baleStartMoves(const QString& botId, const QString& bot);
/// Shows how to make the bot an administrator of a channel or group.
SceneMoves baleAdminMoves(const QString& botId, const QString& bot, bool isChannel);
/// Shows how to give the new administrator its rights and all messages.
SceneMoves baleRightsMoves(const QString& bot, bool isChannel);
/// Shows how somebody else starts a chat with the bot.
SceneMoves balePersonMoves(const QString& bot);

Piece baleFatherSearchScreen(bool dark, qreal tap);
Piece baleFatherStartScreen(bool dark, qreal tap);
/// BotFather's first messages, with the finger on one of the keys: 0 makes a bot, 1 lists the bots,
/// 2 raises their level.
Piece baleFatherWelcomeScreen(int key, bool dark, qreal tap);
/// The steps 0 to 4 show the key, the national ID, the question for the birth date, its wheels, and
/// the end.
Piece baleFatherLevelScreen(int step, bool dark, qreal tap);
/// The steps 0 to 3 show the key, the bot's name, its username and its token.
Piece baleFatherCreateScreen(const QString& bot, int step, bool dark, qreal tap);
/// The steps 0 to 3 show the key, the bot, its menu, and the end.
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

#pragma once

#include "features/scenes/player/scene_move.h"

// Telegram's own screens, always in English, and what the user does on them.
namespace palindorvex::scenes {

/// Shows how to find BotFather and start it.
SceneMoves tgFatherOpenMoves();
/// Shows how to make a bot with BotFather and copy the bot's token.
SceneMoves tgFatherCreateMoves();
/// Shows how to make the bot an administrator of a channel or group. `botId` is "@" and its
/// username.
SceneMoves tgAdminMoves(const QString& botId, const QString& bot, bool isChannel);
/// Shows how to give the new administrator its rights.
SceneMoves tgRightsMoves(const QString& botId, const QString& bot, bool isChannel);
/// Shows how somebody else starts a chat with the bot.
SceneMoves tgPersonMoves(const QString& bot);

Piece tgFatherSearchScreen(bool dark, qreal tap);
Piece tgFatherStartScreen(bool dark, qreal tap);
/// The steps 0 to 3 show /newbot, the bot's name, its username and its token.
Piece tgFatherCreateScreen(const QString& bot, int step, bool dark, qreal tap);
Piece tgChatScreen(bool isChannel, const QString& chat, bool dark, qreal tap);
Piece tgProfileScreen(bool isChannel, const QString& chat, bool dark, qreal tap);
Piece tgAdminsScreen(bool isChannel, bool dark, qreal tap);
Piece tgSearchScreen(
    const QString& botId, const QString& bot, bool isChannel, bool dark, qreal tap);
Piece tgRightsScreen(
    const QString& botId, const QString& bot, bool isChannel, bool saves, bool dark, qreal tap);
Piece tgBotStartScreen(const QString& bot, bool isStarted, bool dark, qreal tap);
/// A still picture: there is nothing to tap.
Piece tgStartSentScreen(const QString& chat, bool dark, qreal tap);

}

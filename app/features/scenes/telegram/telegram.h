#pragma once

#include "features/scenes/player/scene_move.h"

// Telegram's own screens, always in English, and what the user does on them.
namespace palindorvex::scenes {

/// Find BotFather and start it.
SceneMoves tgFatherOpenMoves();
/// Make a bot there and copy its token.
SceneMoves tgFatherCreateMoves();
/// Make the bot an administrator of a channel or group. `botId` is "@" and its username.
SceneMoves tgAdminMoves(const QString& botId, const QString& bot, bool isChannel);
/// Give the new administrator its rights.
SceneMoves tgRightsMoves(const QString& botId, const QString& bot, bool isChannel);
/// How somebody else starts a chat with the bot.
SceneMoves tgPersonMoves(const QString& bot);

Piece tgFatherSearchScreen(bool dark, qreal tap);
Piece tgFatherStartScreen(bool dark, qreal tap);
/// The steps from 0 to 3: /newbot, the name, the username, the token.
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

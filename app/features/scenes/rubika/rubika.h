#pragma once

#include "features/scenes/player/scene_move.h"

// Rubika's own screens, always in Persian, and what the user does on them.
namespace palindorvex::scenes {

/// Shows how to find the account that makes bots, and start it.
SceneMoves rubikaFatherOpenMoves();
/// Shows how to make a bot with that account and copy the bot's token.
SceneMoves rubikaFatherCreateMoves();
/// Shows how to let the bot see everything that is written in its channels and groups.
SceneMoves rubikaReceiveMoves(const QString& bot = {}, const QString& username = "myshopbot");
/// Shows how to bring the bot into a channel or group. `botId` is its username.
SceneMoves rubikaAddMoves(const QString& botId, const QString& bot, bool isChannel);
/// Shows how to make the bot an administrator of a channel or group.
SceneMoves rubikaAdminMoves(const QString& bot, bool isChannel);
/// Shows how somebody else starts a chat with the bot.
SceneMoves rubikaPersonMoves(const QString& bot);

struct RubikaBotChat {
    QString name;
    bool isStarted = false;
    /// Whether this is the chat with the account that makes bots, which needs no name here.
    bool isFather = false;
    /// Whether the finger taps the name.
    bool tapsName = false;
};
Piece rubikaBotChatScreen(const RubikaBotChat& chat, bool dark, qreal tap);

struct RubikaSearch {
    /// The username that is looked for and found.
    QString query;
    QString name;
    Piece avatar;
    /// A similar username among the results, which is the wrong one.
    QString decoy;
    /// The title of the page; empty on a page that is only for searching.
    QString title;
    bool isVerified = false;
};
Piece rubikaSearchScreen(const RubikaSearch& search, bool dark, qreal tap);

/// The steps 0 to 3 show the button for a new bot, the bot's name, its username and its token.
Piece rubikaFatherCreateScreen(const QString& bot, int step, bool dark, qreal tap);
/// The steps 0 to 4 show the list of bots, the bot, its settings, the setting, and that the setting
/// is on.
Piece rubikaFatherReceiveScreen(
    const QString& bot, const QString& username, int step, bool dark, qreal tap);

Piece rubikaChatScreen(const QString& group, bool dark, qreal tap);

struct RubikaProfile {
    /// What is tapped. This also says whose page it is: the bot's, the channel's or else the
    /// group's.
    enum Step { AddTo, Admins, AddMember, Bot, Promote };
    Step step = AddTo;
    QString name;
    /// The bot's username on the bot's own page, and its name in the group, where it is a member by
    /// then.
    QString bot;
};
Piece rubikaProfileScreen(const RubikaProfile& profile, bool dark, qreal tap);

Piece rubikaAdminsScreen(bool dark, qreal tap);
Piece rubikaAdminPickScreen(const QString& bot, bool dark, qreal tap);
Piece rubikaRightsScreen(const QString& bot, bool isChannel, bool dark, qreal tap);
/// The page on which the user picks the chat for the bot. With `confirms`, the chat is picked, and
/// the finger confirms it.
Piece rubikaPickChatScreen(
    const QString& bot, const QString& chat, bool confirms, bool dark, qreal tap);
/// A still picture: there is nothing to tap.
Piece rubikaStartSentScreen(bool isChannel, const QString& chat, bool dark, qreal tap);

}

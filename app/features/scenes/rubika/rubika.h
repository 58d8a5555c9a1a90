#pragma once

#include "features/scenes/player/scene_move.h"

// Rubika's own screens, always in Persian, and what the user does on them.
namespace palindorvex::scenes {

/// Find the account that makes bots and start it.
SceneMoves rubikaFatherOpenMoves();
/// Make a bot there and copy its token.
SceneMoves rubikaFatherCreateMoves();
/// Let the bot see everything that is written in its channels and groups.
SceneMoves rubikaReceiveMoves(const QString& bot = {}, const QString& username = "myshopbot");
/// Bring the bot into a channel or group. `botId` is its username.
SceneMoves rubikaAddMoves(const QString& botId, const QString& bot, bool isChannel);
/// Make the bot an administrator there.
SceneMoves rubikaAdminMoves(const QString& bot, bool isChannel);
/// How somebody else starts a chat with the bot.
SceneMoves rubikaPersonMoves(const QString& bot);

struct RubikaBotChat {
    QString name;
    bool isStarted = false;
    /// The account that makes bots; it needs no name.
    bool isFather = false;
    /// The finger goes to the name.
    bool tapsName = false;
};
Piece rubikaBotChatScreen(const RubikaBotChat& chat, bool dark, qreal tap);

struct RubikaSearch {
    /// The username that is looked for and found.
    QString query;
    QString name;
    Piece avatar;
    /// A similar username, which is the wrong one.
    QString decoy;
    /// Of the page, if it is more than a search.
    QString title;
    bool isVerified = false;
};
Piece rubikaSearchScreen(const RubikaSearch& search, bool dark, qreal tap);

/// The steps from 0 to 3: a new bot, its name, its username, its token.
Piece rubikaFatherCreateScreen(const QString& bot, int step, bool dark, qreal tap);
/// The steps from 0 to 4: the list of bots, the bot, its settings, the setting, the setting is on.
Piece rubikaFatherReceiveScreen(
    const QString& bot, const QString& username, int step, bool dark, qreal tap);

Piece rubikaChatScreen(const QString& group, bool dark, qreal tap);

struct RubikaProfile {
    /// What is tapped, and so whose page it is: the bot's, the channel's or else the group's.
    enum Step { AddTo, Admins, AddMember, Bot, Promote };
    Step step = AddTo;
    QString name;
    /// On the bot's page its username; in the group, where it is a member by then, its name.
    QString bot;
};
Piece rubikaProfileScreen(const RubikaProfile& profile, bool dark, qreal tap);

Piece rubikaAdminsScreen(bool dark, qreal tap);
Piece rubikaAdminPickScreen(const QString& bot, bool dark, qreal tap);
Piece rubikaRightsScreen(const QString& bot, bool isChannel, bool dark, qreal tap);
/// Where the bot is added to; `confirms` once the chat is picked.
Piece rubikaPickChatScreen(
    const QString& bot, const QString& chat, bool confirms, bool dark, qreal tap);
/// A still picture: there is nothing to tap.
Piece rubikaStartSentScreen(bool isChannel, const QString& chat, bool dark, qreal tap);

}

/*
 * Builds one list that pairs names with the moves of scenes from four messengers. The scene
 * functions that take a bot get the same sample bot, and where one takes a flag for channel or
 * group, the list has it twice, once with true and once with false.
 */
#pragma once

#include "features/scenes/bale/bale.h"
#include "features/scenes/eitaa/eitaa.h"
#include "features/scenes/rubika/rubika.h"
#include "features/scenes/telegram/telegram.h"

namespace palindorvex::scenes {

// Filled by position in allScenes(), so the order of the two fields matters. The name isn't owned;
// here it points to a string literal.
struct NamedScene {
    const char* name;
    SceneMoves moves;
};

/// Every scene, to look at and to test. A still picture is a scene with one move.
inline QList<NamedScene> allScenes()
{
    const QString bot = "فروشگاه کتاب";
    // Written with the at sign; the calls for Rubika below pass the same id without it.
    const QString id = "@ketab_bot";
    // Each call builds all the moves again. An entry with one still picture spells out its list:
    // the outer braces hold the moves, the inner ones a single move with an empty caption, the
    // screen's function and the arguments for it.
    return {
        { "telegram-father-open", tgFatherOpenMoves() },
        { "telegram-father-create", tgFatherCreateMoves() },
        { "telegram-admin-channel", tgAdminMoves(id, bot, true) },
        { "telegram-admin-group", tgAdminMoves(id, bot, false) },
        { "telegram-rights-channel", tgRightsMoves(id, bot, true) },
        { "telegram-rights-group", tgRightsMoves(id, bot, false) },
        { "telegram-person", tgPersonMoves(bot) },
        { "telegram-start-sent", { { {}, tgStartSentScreen, QString("کانال من") } } },
        { "bale-father-open", baleFatherOpenMoves() },
        { "bale-father-level", baleFatherLevelMoves() },
        { "bale-father-create", baleFatherCreateMoves() },
        { "bale-groups", baleGroupsMoves() },
        { "bale-start", baleStartMoves(id, bot) },
        { "bale-admin-channel", baleAdminMoves(id, bot, true) },
        { "bale-admin-group", baleAdminMoves(id, bot, false) },
        { "bale-rights-channel", baleRightsMoves(bot, true) },
        { "bale-rights-group", baleRightsMoves(bot, false) },
        { "bale-person", balePersonMoves(bot) },
        { "bale-start-sent", { { {}, baleStartSentScreen, QString("گروه من") } } },
        { "rubika-father-open", rubikaFatherOpenMoves() },
        { "rubika-father-create", rubikaFatherCreateMoves() },
        { "rubika-receive", rubikaReceiveMoves() },
        { "rubika-add-channel", rubikaAddMoves("ketab_bot", bot, true) },
        { "rubika-add-group", rubikaAddMoves("ketab_bot", bot, false) },
        { "rubika-admin-channel", rubikaAdminMoves(bot, true) },
        { "rubika-admin-group", rubikaAdminMoves(bot, false) },
        { "rubika-person", rubikaPersonMoves(bot) },
        { "rubika-start-sent-channel",
            { { {}, rubikaStartSentScreen, true, QString("کانال من") } } },
        { "rubika-start-sent-group", { { {}, rubikaStartSentScreen, false, QString("گروه من") } } },
        { "eitaa-sender", eitaaSenderMoves() },
        { "eitaa-rights", eitaaRightsMoves() },
        { "eitaa-register", eitaaRegisterMoves() },
        { "eitaa-login", eitaaLoginMoves() },
        { "eitaa-api", eitaaApiMoves() },
        { "eitaa-site", eitaaSiteMoves() },
    };
}

}

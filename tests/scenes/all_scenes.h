#pragma once

#include "features/scenes/eitaa/eitaa.h"
#include "features/scenes/telegram/telegram.h"

namespace palindorvex::scenes {

struct NamedScene {
    const char* name;
    SceneMoves moves;
};

/// Every scene, to look at and to test. A still picture is a scene of one move.
inline QList<NamedScene> allScenes()
{
    const QString bot = "فروشگاه کتاب";
    const QString id = "@ketab_bot";
    return {
        { "telegram-father-open", tgFatherOpenMoves() },
        { "telegram-father-create", tgFatherCreateMoves() },
        { "telegram-admin-channel", tgAdminMoves(id, bot, true) },
        { "telegram-admin-group", tgAdminMoves(id, bot, false) },
        { "telegram-rights-channel", tgRightsMoves(id, bot, true) },
        { "telegram-rights-group", tgRightsMoves(id, bot, false) },
        { "telegram-person", tgPersonMoves(bot) },
        { "telegram-start-sent", { { {}, tgStartSentScreen, QString("کانال من") } } },
        { "eitaa-sender", eitaaSenderMoves() },
        { "eitaa-rights", eitaaRightsMoves() },
        { "eitaa-register", eitaaRegisterMoves() },
        { "eitaa-login", eitaaLoginMoves() },
        { "eitaa-api", eitaaApiMoves() },
        { "eitaa-site", eitaaSiteMoves() },
    };
}

}

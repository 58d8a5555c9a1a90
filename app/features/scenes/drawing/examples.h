#pragma once

#include <QString>

// The bot, the chats and the token that the drawn screens show while the user has none.
namespace palindorvex::scenes {

QString exampleBot();
QString exampleChat(bool isChannel);
/// A bot's token, in the form that Telegram and Bale give it.
inline constexpr auto exampleToken = "4396158207:BBTm7rWc2Kp8XyG4nVhD5qLf9sJ3aZeRu1X";

}

#pragma once

#include <QString>

// What bots, chats and tokens are called on the screens where the user has none yet.
namespace palindorvex::scenes {

QString exampleBot();
QString exampleChat(bool isChannel);
/// As Telegram and Bale write them.
inline constexpr auto exampleToken = "4396158207:BBTm7rWc2Kp8XyG4nVhD5qLf9sJ3aZeRu1X";

}

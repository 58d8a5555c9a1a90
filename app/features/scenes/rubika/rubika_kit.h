#pragma once

#include "features/scenes/drawing/kit.h"

// The pieces that only Rubika's screens have.
namespace palindorvex::scenes::rubika {

inline constexpr auto green = qRgb(0x43, 0xA0, 0x47);
inline constexpr auto red = qRgb(0xE3, 0x5B, 0x5B);

inline constexpr auto fatherName = "مدیریت بات های روبیکا";

/// The look of lists and settings.
Look pages(bool dark);
Look chats(bool dark);

Piece chatPicture(const QString& name, qreal size);
Piece botPicture(const QString& name, qreal size);
Piece yourPicture(qreal size);
Piece fatherPicture(qreal size);

struct Header {
    QString title;
    /// The name of an icon at the end of the header.
    QString action;
    /// The tap on that icon.
    qreal tap = 0;
};
Piece page(const Look& look, const Header& header, const Piece& body);

struct ChatHeader {
    Piece avatar;
    QString title;
    QString sub;
    bool isVerified = false;
    /// The tap on the name.
    qreal tap = 0;
};
/// The header of the chat with the account that makes bots.
ChatHeader fatherHeader();
/// The page of a chat: the messages, and `foot` below them on the wallpaper. `keyboard` pushes both
/// up.
Piece chat(const Look& look, const ChatHeader& header, const Pieces& messages, const Piece& foot,
    const Piece& keyboard = {});

Piece dayPill(const Look& look, const QString& text);
/// The field in which messages are written. During the tap, `text` is typed and sent.
Piece messageField(const Look& look, const QString& text = {}, qreal tap = 0);
/// The field in which messages to a channel are written; its hint says that they go to everybody.
Piece broadcastField(const Look& look);

Piece back(const Look& look);
Piece verified(const Look& look, qreal size);
/// The bot's row among the members of a chat.
Row botRow(const QString& bot, qreal size, qreal tap = 0, const Spot& finger = {});
/// The row that the user has to tap, set apart from the others.
Piece tappedRow(const Look& look, const Row& row);
/// A strip that says what the rows below it are.
Piece strip(const Look& look, const QString& text);
/// A small text that explains the row above it.
Piece remark(const Look& look, const QString& text);

}

#pragma once

#include "features/scenes/drawing/kit.h"

// What only Rubika's screens have.
namespace palindorvex::scenes::rubika {

inline constexpr auto green = qRgb(0x43, 0xA0, 0x47);
inline constexpr auto red = qRgb(0xE3, 0x5B, 0x5B);

inline constexpr auto fatherName = "مدیریت بات های روبیکا";

/// For lists and settings.
Look pages(bool dark);
Look chats(bool dark);

Piece chatPicture(const QString& name, qreal size);
Piece botPicture(const QString& name, qreal size);
Piece yourPicture(qreal size);
Piece fatherPicture(qreal size);

struct Header {
    QString title;
    /// An icon at the far end.
    QString action;
    /// On the action.
    qreal tap = 0;
};
Piece page(const Look& look, const Header& header, const Piece& body);

struct ChatHeader {
    Piece avatar;
    QString title;
    QString sub;
    bool isVerified = false;
    /// On the name.
    qreal tap = 0;
};
/// Of the account that makes bots.
ChatHeader fatherHeader();
/// The messages and what stands below them on the wallpaper; `keyboard` pushes both up.
Piece chat(const Look& look, const ChatHeader& header, const Pieces& messages, const Piece& foot,
    const Piece& keyboard = {});

Piece dayPill(const Look& look, const QString& text);
/// Where messages are written; the text is typed and sent.
Piece messageField(const Look& look, const QString& text = {}, qreal tap = 0);
/// The same in a channel, to which everything is broadcast.
Piece broadcastField(const Look& look);

Piece back(const Look& look);
Piece verified(const Look& look, qreal size);
/// The bot among the members of a chat.
Row botRow(const QString& bot, qreal size, qreal tap = 0, const Spot& finger = {});
/// The row to tap, apart from the others.
Piece tappedRow(const Look& look, const Row& row);
/// Says what the rows below it are.
Piece strip(const Look& look, const QString& text);
/// Explains the row above it.
Piece remark(const Look& look, const QString& text);

}

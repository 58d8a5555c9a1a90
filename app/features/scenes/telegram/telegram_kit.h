#pragma once

#include "features/scenes/drawing/kit.h"

// The pieces that only Telegram's screens have.
namespace palindorvex::scenes::telegram {

inline constexpr auto green = qRgb(0x34, 0xC7, 0x59);
inline constexpr auto orange = qRgb(0xFF, 0x95, 0x00);
inline constexpr auto readTick = qRgb(0x4F, 0xAE, 0x4E);

Look lists(bool dark);
/// The look of chats: as lists(), but with the wallpaper's colour behind the header.
Look chats(bool dark);

struct Header {
    QString title;
    QString sub;
    QString lead = "chevron_left_rounded";
    Piece trailing;
    qreal tap = 0;
};
Piece page(const Look& look, const Header& header, const Piece& body);
/// The page of a chat: `body` over the wallpaper, and `foot` below it.
Piece chat(const Look& look, const Header& header, const Piece& body, const Piece& foot = {});

/// A small grey text, below a name or at the end of a row.
Piece remark(const Look& look, const QString& text, Lines lines = Lines::One);
Piece name(const Look& look, const QString& text);
Piece editPill(const Look& look);
Piece section(const Look& look, const QString& text);
/// Rows on a rounded card with lines between them.
Piece card(const Look& look, const Pieces& rows);
Piece settingsTile(const QString& name, const QColor& color);
Piece verified(const Look& look);
Piece fatherAvatar(qreal size = 30);
Piece searchField(const Look& look, const QString& text);
/// The field in which messages are written. During the tap, `text` is typed and sent.
Piece messageField(const Look& look, const QString& text, qreal tap);
Piece startButton(const Look& look, qreal height, qreal radius, qreal tap, const Spot& finger);
/// What a bot says of itself before it is started.
Piece introduction(const Look& look, const Piece& avatar, const Piece& name, const QString& text);

}

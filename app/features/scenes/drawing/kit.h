#pragma once

#include "features/scenes/drawing/look.h"

// How a messenger's screen is drawn.
//
// A screen is a function of what it shows, of the palette and of the tap, and reads like a
// description of the screen:
//
//     Piece baleRightsScreen(const QString& bot, bool dark, qreal tap)
//     {
//         const auto look = palette(dark);
//         const Piece rights = column({
//             listRow(look, { .lead = botAvatar(bot, 28), .title = bot, .sub = "بازو" }),
//             listRow(look, { .title = "ارسال پیام", .trailing = toggle(look, 1) }),
//         });
//         const Piece save = button(look, { .label = "تایید", .fill = look.accent, .tap = tap });
//         const Piece page = screen(look, bar(look, { .title = "مجوز مدیر" }), rights);
//         return layers({ page, at({ .left = 12, .right = 12, .bottom = 8 }, save) });
//     }
//
// `palette` returns the messenger's Look: its colours, typeface and sizes. The pieces below draw
// with any messenger's look. The pieces of one messenger alone stand beside its look, as in
// bale_kit.h, and are put together from those in piece.h and words.h.
//
// `tap` runs from 0 to 1. It goes to the thing that is tapped, which lights up and gets the finger;
// all others get 0. A text that is typed first is `typed(text, 2.4 * tap)`, and what is pressed
// after it gets `afterTyping(tap)`.
//
// A scene is a list of moves, each a caption and a screen with its arguments:
//
//     { text("تایید را بزنید.", "Tap Confirm."), baleRightsScreen, bot },
//
// Add each new scene to tests/scenes/all_scenes.h: `scenes_screens` then paints its pictures.
namespace palindorvex::scenes {

/// The piece with the finger on it while it is tapped. The finger is in its middle, or at the spot,
/// where it takes 44 by 44.
Piece touched(const Piece& piece, qreal tap, const Spot& finger = {});

/// A round picture with a letter, for a chat or a bot.
Piece avatar(const QString& letter, const QList<QColor>& colors, qreal size = 30);
Piece chatAvatar(const QString& name, qreal size);
Piece botAvatar(const QString& name, qreal size = 30);
/// The picture of an account that only looks like the right one.
Piece decoyAvatar(qreal size = 30);
Piece disc(qreal size, const QBrush& fill, const Piece& content = {});

/// A whole screen: the bar at the top, and `body` in the rest of it.
Piece screen(const Look& look, const Piece& bar, const Piece& body);

struct Bar {
    QString title;
    QString sub;
    /// What stands in the bar, in the reading direction: `lead`, `avatar`, the title with `after`
    /// behind it, and `actions`.
    Piece lead;
    Piece avatar;
    Piece after;
    Piece actions;
    bool isCentred = false;
    /// The tap on the bar; `finger` says where on it.
    qreal tap = 0;
    Spot finger;
};
Piece bar(const Look& look, const Bar& bar);

struct Row {
    /// What stands before the title: an icon or an avatar.
    Piece lead;
    QString title;
    QString sub;
    /// What stands right behind the title.
    Piece after;
    Piece trailing;
    QColor color;
    QColor subColor;
    QColor fill;
    qreal height = 36;
    /// The weight of the title. With 0, the title is bold if a second line stands below it.
    int weight = 0;
    qreal tap = 0;
    Spot finger { .right = 30 };
};
Piece listRow(const Look& look, const Row& row);

/// A switch. `on` runs from 0 to 1 while it is switched on.
Piece toggle(const Look& look, qreal on);

struct Button {
    QString label;
    QString icon;
    QColor color = Qt::white;
    QColor fill;
    /// The colour that `fill` turns to under the finger.
    QColor pressed;
    QColor border;
    qreal width = 0;
    qreal height = 32;
    qreal radius = 16;
    qreal size = 11.5;
    int weight = 600;
    qreal letterSpacing = 0;
    qreal tap = 0;
    Spot finger;
};
/// A button, or a key of a keyboard: `row({ key.growing(), key.growing() }, 3)` shares the width
/// among two keys.
Piece button(const Look& look, const Button& button);

struct Bubble {
    QString text;
    bool isOut = false;
    /// What stands above the text: a channel's name.
    QString header;
    /// What stands below the text.
    Piece extra;
    /// How strongly the bubble is lit, from 0 to 1.
    qreal lit = 0;
    qreal tap = 0;
    Spot finger { .left = 40, .top = -6 };
};
/// The bubble of a message. In every messenger, received ones stand at the left, and sent ones at
/// the right.
Piece bubble(const Look& look, const Bubble& bubble);
Piece sent(const Look& look, const QString& text);
Piece received(const Look& look, const QString& text, qreal lit = 0);
/// A date or a notice between the messages.
Piece pill(const Look& look, const QString& text, const QColor& fill);
/// The background of a chat, with `content` over it. The look's pattern colour, if it has one, adds
/// small drawings.
Piece wallpaper(const Look& look, const Piece& content);
/// The messages of a chat, down to the bottom edge. Where there are too many, the oldest are cut
/// off.
Piece conversation(const Pieces& messages, qreal spacing = 6);

struct Composer {
    QString placeholder;
    /// The text that is typed during the tap, and then sent.
    QString text;
    qreal tap = 0;
    /// `start` stands at the left of the text. `idle` stands at its right while nothing is typed.
    Piece start;
    Piece idle;
    /// Whether the text begins at the right.
    bool isFromRight = false;
    QColor fill;
    qreal height = 40;
    qreal radius = 0;
    QMarginsF margins;
    QString sendIcon = "arrow_upward_rounded";
    qreal sendSize = 28;
};
Piece composer(const Look& look, const Composer& composer);

/// A short notice such as "Copied", which fades in at the end of the tap.
Piece notice(const Look& look, const QString& text, qreal tap);

/// popup() is the card of a dialog, a menu or a sheet; dimmed() darkens the screen below it.
Piece popup(const Look& look, const Piece& content, const QMarginsF& padding = {});
Piece dimmed(const Piece& screen, int alpha = 110);

/// A wheel from which a value is chosen. While it turns, `value` lies between two whole numbers.
Piece wheel(const Look& look, qreal value, const std::function<QString(int)>& label);

/// A line from side to side, between two parts.
Piece separator(const Look& look);

/// Grey lines in place of a text; `widths` has the width of each.
Piece lines(const Look& look, const QList<qreal>& widths, qreal height = 6, qreal spacing = 6);
/// A message of this size whose text doesn't matter, with grey lines in its place.
Piece post(const Look& look, QSizeF size);
/// A row that doesn't matter, in a list of chats or people: a grey disc and `lines`.
Piece otherRow(const Look& look, qreal height, const Piece& lines);

}

#pragma once

#include "features/scenes/drawing/look.h"

// How a messenger's screen is drawn.
//
// A screen is a function of what it shows, of the palette and of the tap, and reads like a
// description of the screen:
//
//     Piece baleRightsScreen(const QString& bot, bool dark, qreal tap)
//     {
//         const auto look = bale(dark);
//         const Piece rights = column({
//             listRow(look, { .lead = botAvatar(bot, 28), .title = bot, .sub = "بازو" }),
//             listRow(look, { .title = "ارسال پیام", .trailing = toggle(look, 1) }),
//         });
//         const Piece save = button(look, { .label = "تایید", .fill = look.accent, .tap = tap });
//         const Piece page = screen(look, bar(look, { .title = "مجوز مدیر" }), rights);
//         return layers({ page, at({ .left = 12, .right = 12, .bottom = 8 }, save) });
//     }
//
// `bale` returns the messenger's Look: its colours, typeface and sizes. The shared pieces below
// draw with any look; what only one messenger has stands beside its look, as in telegram_kit.h, and
// is put together from the pieces in piece.h and words.h.
//
// `tap` runs from 0 to 1. It goes to the thing that is tapped, which lights up and gets the finger;
// all others get 0. A text that is typed first is `typed(text, 2.4 * tap)`, and what is pressed
// after it gets `afterTyping(tap)`.
//
// A scene is a list of moves, each a caption and a screen with its arguments:
//
//     { text("تایید را بزنید.", "Tap Confirm."), baleRightsScreen, bot },
//
// Name it in tests/scenes/all_scenes.h, and `scenes_screens` paints its sheets.
namespace palindorvex::scenes {

/// The finger on a piece, in its middle or where its 44 by 44 lie at the spot.
Piece touched(const Piece& piece, qreal tap, const Spot& finger = {});

/// A round picture with a letter, or with an icon.
Piece avatar(const QString& letter, const QList<QColor>& colors, qreal size = 30);
Piece chatAvatar(const QString& name, qreal size);
Piece botAvatar(const QString& name, qreal size = 30);
/// Of an account that only looks like the right one.
Piece decoyAvatar(qreal size = 30);
Piece disc(qreal size, const QBrush& fill, const Piece& content = {});

/// A bar with what fills the rest below it.
Piece screen(const Look& look, const Piece& bar, const Piece& body);

struct Bar {
    QString title;
    QString sub;
    /// In the reading direction: lead, avatar, title with what follows it, actions.
    Piece lead;
    Piece avatar;
    Piece after;
    Piece actions;
    bool isCentred = false;
    /// On the title.
    qreal tap = 0;
    Spot finger;
};
Piece bar(const Look& look, const Bar& bar);

struct Row {
    /// An icon or an avatar.
    Piece lead;
    QString title;
    QString sub;
    /// Right behind the title.
    Piece after;
    Piece trailing;
    QColor color;
    QColor subColor;
    QColor fill;
    qreal height = 36;
    /// Of the title; bold over a second line, if it isn't given.
    int weight = 0;
    qreal tap = 0;
    Spot finger { .right = 30 };
};
Piece listRow(const Look& look, const Row& row);

/// `on` runs from 0 to 1 while it is switched.
Piece toggle(const Look& look, qreal on);

struct Button {
    QString label;
    QString icon;
    QColor color = Qt::white;
    QColor fill;
    /// What the fill turns to under the finger.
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
/// Also a key of a keyboard: `row({ key.growing(), key.growing() }, 3)` shares the width among
/// them.
Piece button(const Look& look, const Button& button);

struct Bubble {
    QString text;
    bool isOut = false;
    /// Above the text: a channel's name.
    QString header;
    /// Below the text.
    Piece extra;
    /// How strongly it is lit.
    qreal lit = 0;
    qreal tap = 0;
    Spot finger { .left = 40, .top = -6 };
};
/// What came stands at the left, what was sent at the right, in every messenger.
Piece bubble(const Look& look, const Bubble& bubble);
Piece sent(const Look& look, const QString& text);
Piece received(const Look& look, const QString& text, qreal lit = 0);
/// A date or a notice between the messages.
Piece pill(const Look& look, const QString& text, const QColor& fill);
/// What a chat stands on: small drawings in the look's pattern colour, if it has one.
Piece wallpaper(const Look& look, const Piece& content);
/// The messages above the bottom edge; the oldest are cut off.
Piece conversation(const Pieces& messages, qreal spacing = 6);

struct Composer {
    QString placeholder;
    /// Is typed and then sent.
    QString text;
    qreal tap = 0;
    /// From left to right: what stands before the text, and behind it while there is none.
    Piece start;
    Piece idle;
    /// The text begins at the right.
    bool isFromRight = false;
    QColor fill;
    qreal height = 40;
    qreal radius = 0;
    QMarginsF margins;
    QString sendIcon = "arrow_upward_rounded";
    qreal sendSize = 28;
};
Piece composer(const Look& look, const Composer& composer);

/// "Copied": fades in at the end of the tap.
Piece notice(const Look& look, const QString& text, qreal tap);

/// A dialog, a menu or a sheet over the screen, and what dims the screen below it.
Piece popup(const Look& look, const Piece& content, const QMarginsF& padding = {});
Piece dimmed(const Piece& screen, int alpha = 110);

/// A wheel that stands between two of its values while it turns.
Piece wheel(const Look& look, qreal value, const std::function<QString(int)>& label);

/// A line from side to side, between two parts.
Piece separator(const Look& look);

/// Grey lines in place of a text, each with its width.
Piece lines(const Look& look, const QList<qreal>& widths, qreal height = 6, qreal spacing = 6);
/// A message that doesn't matter, of that size.
Piece post(const Look& look, QSizeF size);
/// Somebody who doesn't matter, in a list.
Piece otherRow(const Look& look, qreal height, const Piece& lines);

}

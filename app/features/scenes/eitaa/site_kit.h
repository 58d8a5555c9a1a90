#pragma once

#include "features/scenes/eitaa/eitaa_kit.h"

// The pieces of the gateway's web site, as a phone's browser shows it.
namespace palindorvex::scenes::eitaa {

inline constexpr auto siteAccent = qRgb(0x1B, 0x9C, 0xB5);
inline constexpr auto linkBlue = qRgb(0x2F, 0x7F, 0xD8);

/// The address of the site, without "https://".
QString siteAddress();
Look site(bool dark);

/// The piece, made smaller where there is too little room for it.
Piece fitted(const Piece& piece);
Piece browser(const Look& look, const QString& path, const Piece& page);
/// The browser with a page of the panel, which stands below the panel's own bar. Users see it once
/// they have signed in.
Piece panel(const Look& look, const QString& path, const Pieces& parts);
Piece panelBar(const Look& look, qreal menuTap = 0);

Piece card(const Look& look, const Pieces& parts);

struct Field {
    /// What the field shows while it has no text.
    QString label;
    QString text;
    bool isLeft = false;
    bool isSecret = false;
    qreal tap = 0;
};
Piece field(const Look& look, const Field& field);
Piece siteButton(const Look& look, const QString& label, qreal tap, qreal width = 104,
    const QColor& color = siteAccent);
Piece captcha(const QString& digits);

Piece successBanner(const Look& look, const QString& text);
Piece infoBanner(const Look& look, const QString& text);
/// A grey line in place of a text; `right` is its distance from the right edge.
Piece textLine(const Look& look, qreal right);
/// A value that the user has to find and copy; it lights up during the tap.
Piece litValue(const Look& look, const QString& value, qreal size, qreal tap);

}

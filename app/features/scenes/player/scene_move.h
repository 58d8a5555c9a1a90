#pragma once

#include "features/scenes/drawing/piece.h"

#include <QImage>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::scenes {

/// The messenger whose screens a scene shows; QML knows it as `SceneBrand.Bale`.
namespace SceneBrands {
Q_NAMESPACE
QML_NAMED_ELEMENT(SceneBrand)
enum SceneBrand { Telegram, Bale, Rubika, Eitaa };
Q_ENUM_NS(SceneBrand)
}
using SceneBrands::SceneBrand;

/// The brand of a bot's messenger, by its key, such as "bale".
SceneBrand sceneBrand(const QString& messenger);

/// One move of the user's: what to do, and the screen on which a finger does it.
///
///     SceneMove { text("روی مدیران بزنید.", "Tap Admins."), baleProfileScreen, isChannel, chat }
///
/// The screen is a function of the arguments given here and of `(bool dark, qreal tap)`.
class SceneMove {
    Q_GADGET
    Q_PROPERTY(QString caption MEMBER caption)

public:
    SceneMove() = default;
    template <class Screen, class... Arguments>
    SceneMove(QString caption, Screen screen, Arguments... arguments)
        : caption(std::move(caption))
        , screen(std::bind_front(screen, std::move(arguments)...))
    {
    }

    /// The screen as a picture of this many pixels. `tap` runs from 0 to 1.
    QImage picture(QSize size, bool dark, qreal tap) const;

    QString caption;
    std::function<Piece(bool dark, qreal tap)> screen;
};

using SceneMoves = QList<SceneMove>;

}

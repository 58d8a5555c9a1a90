#pragma once

#include "core/state/controller.h"

#include <QPointer>

namespace palindorvex {

/// For a piece of a page that QML gives the page's controller: holds it and calls `update` now and
/// at each change. While pages come and go QML may have none; what was shown then stays.
///
///     void setNews(NewsController* news) { watch(m_news, news, this, &NewsList::update); }
template <class Followed, class Piece>
void watch(QPointer<Followed>& held, Followed* controller, Piece* piece, void (Piece::*update)())
{
    if (!controller || held == controller)
        return;
    if (held)
        held->disconnect(piece);
    held = controller;
    QObject::connect(controller, &Controller::changed, piece, update);
    (piece->*update)();
}

}

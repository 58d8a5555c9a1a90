#pragma once

#include "core/state/controller.h"

#include <QPointer>

namespace palindorvex {

/// Lets a C++ piece of a page follow the controller that QML gives it: `update` is called now and
/// at each change. QML may give null while pages come and go; what was shown then stays.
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

#include "features/compose/recipients/shown_part.h"

#include <QQuickWindow>

namespace palindorvex::compose {

void ShownPart::itemChange(ItemChange change, const ItemChangeData& data)
{
    if (change == ItemSceneChange) {
        // The item has left its old window already, so that only the connection itself leads back
        // to it.
        disconnect(m_frames);
        if (data.window)
            m_frames
                = connect(data.window, &QQuickWindow::afterAnimating, this, &ShownPart::follow);
    }
    QQuickItem::itemChange(change, data);
}

void ShownPart::follow()
{
    const auto shown = mapRectFromScene(QRectF({}, window()->size()));
    const auto from = std::clamp(shown.top(), 0.0, height());
    const auto to = std::clamp(shown.bottom(), 0.0, height());
    if (from == m_from && to == m_to)
        return;
    m_from = from;
    m_to = to;
    Q_EMIT moved();
}

}

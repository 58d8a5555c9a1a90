#include "features/rooms/contents/glance.h"

namespace palindorvex::rooms {

Glance::Glance()
{
    m_moment.setSingleShot(true);
    m_moment.setInterval(400);
    connect(&m_moment, &QTimer::timeout, this, &Glance::caught);
    connect(&m_sight, &Sight::changed, this,
        [this] { m_sight.isSeen() ? m_moment.start() : m_moment.stop(); });
}

}

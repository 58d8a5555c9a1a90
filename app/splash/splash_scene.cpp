#include "splash/splash_scene.h"

#include "core/design/system_settings.h"

#include <QQuickWindow>

namespace palindorvex::splash {

namespace {

/// The room around the scene's square for its shadows, and below it for the wordmark.
constexpr qreal margin = 40;
constexpr qreal footer = 110;
/// The shortest time for which the scene is shown, in seconds.
constexpr qreal minimumTime = 1.6;

}

SplashScene::SplashScene(QQuickItem* parent)
    : QQuickPaintedItem(parent)
    , m_palette(Palette::of(SystemSettings::isDark()))
{
}

qreal SplashScene::sideIn(qreal width, qreal height) const
{
    return std::min({ 0.88 * width, 0.5 * height, 352.0 });
}

void SplashScene::advance(qreal time)
{
    const bool wasDone = m_timeline.isDone();
    m_timeline.advance(time, m_isReady, minimumTime);
    if (m_timeline.isDone()) {
        if (!wasDone)
            Q_EMIT done();
        return;
    }
    update();
    Q_EMIT advanced();
}

void SplashScene::paint(QPainter* painter)
{
    if (width() <= 2 * margin)
        return;
    if (!m_painter || m_paintedSize != size()) {
        m_paintedSize = size();
        m_painter.emplace(width() - 2 * margin, window()->effectiveDevicePixelRatio(), m_palette);
    }
    painter->translate(width() / 2, (height() - footer) / 2);
    m_painter->paint(*painter, m_timeline);
}

}

#include "features/scenes/player/scene_picture.h"

#include "core/design/theme.h"

#include <QPainterPath>
#include <QQuickWindow>
#include <QSGSimpleTextureNode>

namespace palindorvex::scenes {

namespace {

Theme& theme() { return *Container::current().read(themeProvider); }

/// How far the new screen has come, from 0 to 1.
qreal arrived(const QVariantAnimation& change)
{
    static const QEasingCurve curve = [] {
        QEasingCurve curve(QEasingCurve::BezierSpline);
        curve.addCubicBezierSegment({ 0.22, 1 }, { 0.36, 1 }, { 1, 1 });
        return curve;
    }();
    const bool isOver = change.state() == QAbstractAnimation::Stopped;
    return isOver ? 1 : curve.valueForProgress(change.currentValue().toReal());
}

}

ScenePicture::ScenePicture()
{
    setFlag(ItemHasContents);
    m_change.setStartValue(0.0);
    m_change.setEndValue(1.0);
    connect(&m_change, &QVariantAnimation::valueChanged, this, &QQuickItem::polish);
    connect(&theme(), &Theme::modeChanged, this, &ScenePicture::repaint);
    connect(&m_sight, &Sight::changed, this, [this] {
        if (m_controller && !m_isStill)
            m_controller->setSeen(m_sight.isSeen());
    });
}

ScenePicture::~ScenePicture()
{
    if (m_controller)
        m_controller->setSeen(false);
}

void ScenePicture::setController(SceneController* controller)
{
    if (m_controller == controller)
        return;
    if (m_controller) {
        m_controller->disconnect(this);
        m_controller->setSeen(false);
    }
    m_controller = controller;
    if (controller) {
        connect(controller, &SceneController::indexChanged, this, &ScenePicture::turn);
        connect(controller, &SceneController::tapped, this, &ScenePicture::repaint);
        controller->setSeen(m_sight.isSeen() && !m_isStill);
    }
    turn();
}

void ScenePicture::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemDevicePixelRatioHasChanged)
        repaint();
}

void ScenePicture::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    repaint();
}

void ScenePicture::turn()
{
    m_leaving = m_picture;
    m_change.stop();
    m_change.setDuration(theme().reducedMotion() ? 250 : 420);
    if (!m_leaving.isNull() && m_sight.isSeen())
        m_change.start();
    repaint();
}

void ScenePicture::repaint()
{
    m_isOutdated = true;
    polish();
}

void ScenePicture::updatePolish()
{
    const auto pixels = (size() * window()->effectiveDevicePixelRatio()).toSize();
    if (!m_controller || m_controller->moves().isEmpty() || pixels.isEmpty())
        return;
    if (std::exchange(m_isOutdated, false)) {
        m_picture = m_controller->moves()[m_controller->index()].picture(
            pixels, theme().isDark(), m_isStill ? 1 : m_controller->tap());
    }
    m_shown = composed();
    update();
}

QImage ScenePicture::composed() const
{
    QImage composed(m_picture.size(), QImage::Format_ARGB32_Premultiplied);
    composed.fill(Qt::transparent);
    QPainter painter(&composed);
    painter.setRenderHint(QPainter::Antialiasing);
    const qreal radius = m_radius * m_picture.width() / width();
    QPainterPath shape;
    shape.addRoundedRect(
        QRectF(composed.rect()).adjusted(0, 0, 0, m_isRoundBelow ? 0 : radius), radius, radius);
    painter.setClipPath(shape);

    const qreal presence = arrived(m_change);
    const qreal way = theme().reducedMotion() ? 0 : 0.35 * m_picture.width();
    if (presence < 1)
        painter.drawImage(0, 0, m_leaving);
    painter.setOpacity(presence);
    painter.drawImage(QPointF((1 - presence) * way, 0), m_picture);
    return composed;
}

QSGNode* ScenePicture::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (m_shown.isNull()) {
        delete old;
        return nullptr;
    }
    auto* node = old ? static_cast<QSGSimpleTextureNode*>(old) : new QSGSimpleTextureNode;
    node->setOwnsTexture(true);
    node->setTexture(
        window()->createTextureFromImage(m_shown, QQuickWindow::TextureHasAlphaChannel));
    node->setFiltering(QSGTexture::Linear);
    node->setRect(boundingRect());
    return node;
}

}

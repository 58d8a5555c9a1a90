#include "features/scenes/player/scene_picture.h"

#include "core/design/theme.h"

#include <QPainterPath>
#include <QQuickWindow>
#include <QSGSimpleTextureNode>

namespace palindorvex::scenes {

namespace {

Theme& theme() { return *Container::current().read(themeProvider); }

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
            m_controller->setSeen(this, m_sight.isSeen());
    });
}

ScenePicture::~ScenePicture()
{
    if (m_controller)
        m_controller->setSeen(this, false);
}

void ScenePicture::setController(SceneController* controller)
{
    if (m_controller == controller)
        return;
    if (m_controller) {
        m_controller->disconnect(this);
        m_controller->setSeen(this, false);
    }
    m_controller = controller;
    if (controller) {
        connect(controller, &SceneController::indexChanged, this, &ScenePicture::turn);
        connect(controller, &SceneController::tapped, this, &ScenePicture::repaint);
        // The next screen is prepared after the frame that is being made now.
        connect(controller, &SceneController::rested, this, &ScenePicture::prepareNext,
            Qt::QueuedConnection);
        controller->setSeen(this, m_sight.isSeen() && !m_isStill);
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
    m_change.stop();
    repaint();
}

void ScenePicture::turn()
{
    m_leaving = m_shown;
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

void ScenePicture::prepareNext() const
{
    if (!m_controller || !m_controller->plays() || !m_sight.isSeen())
        return;
    const auto& moves = m_controller->moves();
    const auto& next = moves[(m_controller->index() + 1) % moves.size()];
    next.picture(pixels(), theme().isDark(), 1);
}

QSize ScenePicture::pixels() const
{
    return (size() * window()->effectiveDevicePixelRatio()).toSize();
}

void ScenePicture::updatePolish()
{
    if (!m_controller || m_controller->moves().isEmpty() || pixels().isEmpty())
        return;
    if (std::exchange(m_isOutdated, false)) {
        const auto& move = m_controller->moves()[m_controller->index()];
        m_picture = rounded(
            move.picture(pixels(), theme().isDark(), m_isStill ? 1 : m_controller->tap()));
    }
    m_shown = m_change.state() == QAbstractAnimation::Running ? rounded(arriving()) : m_picture;
    update();
}

QImage ScenePicture::arriving() const
{
    const qreal presence = eased(m_change.currentValue().toReal(), { 0.22, 1 }, { 0.36, 1 });
    const qreal way = theme().reducedMotion() ? 0 : 0.35 * m_picture.width();
    QImage picture = m_leaving;
    QPainter painter(&picture);
    painter.setOpacity(presence);
    painter.drawImage(QPointF((1 - presence) * way, 0), m_picture);
    return picture;
}

QImage ScenePicture::rounded(QImage picture) const
{
    const qreal radius = m_radius * picture.width() / width();
    QRectF inside = picture.rect();
    if (!m_isRoundBelow)
        inside.setBottom(inside.bottom() + radius);
    QPainterPath corners;
    corners.addRect(picture.rect());
    corners.addRoundedRect(inside, radius, radius);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setCompositionMode(QPainter::CompositionMode_Clear);
    painter.fillPath(corners, Qt::black);
    return picture;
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

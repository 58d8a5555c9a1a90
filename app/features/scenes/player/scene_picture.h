#pragma once

#include "core/motion/sight.h"
#include "features/scenes/player/scene_controller.h"

#include <QQuickItem>

namespace palindorvex::scenes {

/// The phone's screen while a scene plays. It is painted anew only when something on it has
/// changed.
class ScenePicture : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        palindorvex::scenes::SceneController* controller MEMBER m_controller WRITE setController)
    /// Whether the picture only shows the end of the move, and lets nothing play.
    Q_PROPERTY(bool still MEMBER m_isStill)
    Q_PROPERTY(qreal radius MEMBER m_radius)
    /// Whether the lower corners are round too.
    Q_PROPERTY(bool isRoundBelow MEMBER m_isRoundBelow)

public:
    ScenePicture();
    ~ScenePicture() override;

    void setController(SceneController* controller);

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void updatePolish() override;
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData*) override;

private:
    void turn();
    void repaint();
    /// Draws the next screen once before it is needed. The first time takes long, and would disturb
    /// the movement with which the screen comes in.
    void prepareNext() const;
    QSize pixels() const;
    /// The picture while the new screen comes in from the right, over the old one.
    QImage arriving() const;
    QImage rounded(QImage picture) const;

    QPointer<SceneController> m_controller;
    bool m_isStill = false;
    qreal m_radius = 0;
    bool m_isRoundBelow = false;

    Sight m_sight { *this };
    QVariantAnimation m_change;
    QImage m_leaving;
    QImage m_picture;
    bool m_isOutdated = true;
    QImage m_shown;
};

}

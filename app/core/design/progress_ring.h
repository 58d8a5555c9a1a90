#pragma once

#include "core/design/shape_item.h"

#include <QColor>
#include <QVariantAnimation>
#include <QtQml/qqmlregistration.h>

#include <memory>

namespace palindorvex {

class Theme;

/// A ring that fills with `value` from 0 to 1, or turns for as long as it is `spinning`.
class ProgressRing : public ShapeItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal value MEMBER m_value NOTIFY changed)
    Q_PROPERTY(bool spinning MEMBER m_spinning NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(QColor trackColor MEMBER m_trackColor NOTIFY changed)
    Q_PROPERTY(qreal stroke MEMBER m_stroke NOTIFY changed)

public:
    ProgressRing();

Q_SIGNALS:
    void changed();

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    Triangles draw() const override;

private:
    void follow();

    const std::shared_ptr<Theme> m_theme;
    qreal m_value = 0;
    bool m_spinning = false;
    QColor m_color;
    QColor m_trackColor = Qt::transparent;
    qreal m_stroke = 4;
    std::unique_ptr<QVariantAnimation> m_turn;
};

}

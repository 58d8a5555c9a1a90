#pragma once

#include "splash/curves.h"
#include "splash/scene_painter.h"

#include <QQuickPaintedItem>
#include <QtQml/qqmlregistration.h>

#include <optional>

namespace palindorvex::splash {

/// The moving middle of the splash scene: hub, messengers, wordmark and progress.
class SplashScene : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isReady MEMBER m_isReady)
    Q_PROPERTY(bool isDark READ isDark CONSTANT)
    Q_PROPERTY(QColor background READ background CONSTANT)
    Q_PROPERTY(qreal time READ time NOTIFY advanced)
    /// The opacity of the backdrop, which comes in at the beginning.
    Q_PROPERTY(qreal dawn READ dawn NOTIFY advanced)
    Q_PROPERTY(qreal fade READ fade NOTIFY advanced)
    Q_PROPERTY(qreal zoom READ zoom NOTIFY advanced)

public:
    explicit SplashScene(QQuickItem* parent = nullptr);

    bool isDark() const { return m_palette.isDark; }
    QColor background() const { return m_palette.background; }
    qreal time() const { return m_timeline.time(); }
    qreal dawn() const { return segment(ease, time(), 0, 0.6); }
    qreal fade() const { return m_timeline.fade(); }
    qreal zoom() const { return m_timeline.zoom(); }

    /// The side of the scene in a window of that size.
    Q_INVOKABLE qreal sideIn(qreal width, qreal height) const;

    /// Shows the scene as it is that many seconds after its start.
    Q_INVOKABLE void advance(qreal time);

    void paint(QPainter* painter) override;

Q_SIGNALS:
    void advanced();
    /// The scene has faded out. This comes once.
    void done();

private:
    Timeline m_timeline;
    const Palette& m_palette;
    std::optional<ScenePainter> m_painter;
    QSizeF m_paintedSize;
    bool m_isReady = false;
};

}

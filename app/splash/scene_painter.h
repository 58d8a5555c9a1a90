#pragma once

#include "splash/palette.h"
#include "splash/timeline.h"

#include <QHash>
#include <QImage>
#include <QPainter>

namespace palindorvex::splash {

/// Draws the scene at one moment. The origin is the scene's centre; lengths are in units of a
/// hundredth of the scene's side.
class ScenePainter {
public:
    /// `side` is the scene's side in logical pixels.
    ScenePainter(qreal side, qreal pixelRatio, const Palette& palette);

    void paint(QPainter& painter, const Timeline& timeline);

private:
    void paintLines(QPainter& painter, const Timeline& timeline) const;
    void paintSparks(QPainter& painter, qreal time) const;
    void paintHub(QPainter& painter, qreal time);
    void paintBadge(QPainter& painter, const Timeline& timeline, int slot);
    void paintTick(QPainter& painter, qreal opacity, qreal scale) const;
    void paintWordmark(QPainter& painter, qreal time);
    void paintProgress(QPainter& painter, qreal time) const;
    /// These are drawn once and kept: shadows, icons and the wordmark.
    const QImage& shadow(
        const QString& name, QSizeF size, qreal radius, const QColor& color, qreal blur);
    const QImage& icon(const Messenger& messenger);
    void prepareNextIcon(const QList<Messenger>& waiting);

    qreal m_side;
    qreal m_unit;
    qreal m_hub;
    qreal m_pixelRatio;
    const Palette& m_palette;
    QHash<QString, QImage> m_images;
};

/// A Gaussian blur, as three box blurs.
QImage blurred(QImage image, qreal sigma);

}

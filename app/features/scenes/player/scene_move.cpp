#include "features/scenes/player/scene_move.h"

namespace palindorvex::scenes {

SceneBrand sceneBrand(const QString& messenger)
{
    return messenger == "bale"  ? SceneBrand::Bale
        : messenger == "rubika" ? SceneBrand::Rubika
        : messenger == "eitaa"  ? SceneBrand::Eitaa
                                : SceneBrand::Telegram;
}

QImage SceneMove::picture(QSize size, bool dark, qreal tap) const
{
    QImage picture(size, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    Paper paper(&picture);
    paper.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    paper.setLayoutDirection(Qt::LeftToRight);
    paper.scale(size.width() / phone.width(), size.height() / phone.height());
    screen(dark, tap).paint(paper, { {}, phone });
    paper.finger.paint(paper);
    return picture;
}

}

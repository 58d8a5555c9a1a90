#include "editor/emoji_images.h"

#include "core/design/fonts.h"

#include <QPainter>
#include <QQmlEngine>
#include <QUrl>

namespace palindorvex::editor {

namespace {

const QString providerName = "emoji";

/// The size at which an emoji is drawn before it is scaled. Typefaces hold pictures of about this
/// size, and scale them worse than we do.
constexpr int drawnSize = 136;

QImage draw(const QString& emoji)
{
    QImage image(drawnSize, drawnSize, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QFont font;
    font.setFamilies(emojiFamilies());
    font.setPixelSize(drawnSize * 4 / 5);
    QPainter painter(&image);
    painter.setFont(font);
    painter.drawText(image.rect(), Qt::AlignCenter, emoji);
    return image;
}

}

EmojiImages::EmojiImages()
    : QQuickImageProvider(Image, ForceAsynchronousImageLoading)
{
}

QUrl EmojiImages::source(QQmlEngine* engine, const QString& emoji)
{
    if (!engine->imageProvider(providerName))
        engine->addImageProvider(providerName, new EmojiImages);
    return QUrl(
        "image://" + providerName + "/" + QString::fromLatin1(QUrl::toPercentEncoding(emoji)));
}

QImage EmojiImages::requestImage(const QString& id, QSize* size, const QSize& requestedSize)
{
    const auto image = draw(id);
    *size = image.size();
    return requestedSize.isEmpty()
        ? image
        : image.scaled(requestedSize, Qt::KeepAspectRatio, Qt::SmoothTransformation);
}

}

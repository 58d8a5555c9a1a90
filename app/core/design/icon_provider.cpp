#include "core/design/icon_provider.h"

#include <QCache>
#include <QPainter>
#include <QRegularExpression>
#include <QSet>
#include <QSvgRenderer>
#include <QUrlQuery>

using namespace Qt::StringLiterals;

namespace palindorvex {
namespace {

bool isGlyph(const QString& name)
{
    return name.endsWith("_rounded"_L1) || name.endsWith("_outlined"_L1)
        || name.endsWith("_filled"_L1);
}

QString file(const QString& name)
{
    if (name.startsWith("assets/"_L1))
        return u":/"_s + name;
    if (isGlyph(name))
        return u":/assets/icons/%1.svg"_s.arg(name);
    QString lineIcon;
    for (const QChar letter : name)
        lineIcon += letter.isUpper() ? u"_"_s + letter.toLower() : QString(letter);
    return u":/assets/icons/ui_%1.svg"_s.arg(lineIcon);
}

QSize completed(QSize size, QSizeF proportions)
{
    if (size.isEmpty() && size.width() > 0)
        size.setHeight(qRound(size.width() * proportions.height() / proportions.width()));
    else if (size.isEmpty() && size.height() > 0)
        size.setWidth(qRound(size.height() * proportions.width() / proportions.height()));
    return size.isEmpty() ? proportions.toSize() : size;
}

QImage rendered(const QString& name, QSize size)
{
    QSvgRenderer drawing(file(name));
    if (!drawing.isValid())
        return {};
    drawing.setAspectRatioMode(Qt::KeepAspectRatio);
    QImage image(completed(size, drawing.viewBoxF().size()), QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    drawing.render(&painter);
    return image;
}

/// The icon in its own colours. It is kept for a while, since a change of theme asks for every icon
/// in each shade on the way.
QImage drawn(const QString& name, QSize size)
{
    constexpr int bytes = 2 << 20;
    // Some images load on threads of their own, so each thread keeps its own icons.
    thread_local QCache<QString, QImage> known(bytes);
    const auto key = u"%1 %2 %3"_s.arg(name).arg(size.width()).arg(size.height());
    if (const auto* image = known.object(key))
        return *image;
    const auto image = rendered(name, size);
    known.insert(key, new QImage(image), image.sizeInBytes());
    return image;
}

}

QImage drawIcon(const QString& name, QSize size, const QColor& color)
{
    auto image = drawn(name, size);
    if (color.isValid() && !image.isNull()) {
        QPainter painter(&image);
        painter.setCompositionMode(QPainter::CompositionMode_SourceIn);
        painter.fillRect(image.rect(), color);
    }
    return image;
}

QUrl Icons::source(const QString& name, const QColor& color)
{
    if (name.isEmpty())
        return {};
    QUrl url(u"image://icon/"_s + name);
    if (color.isValid())
        url.setQuery(u"color="_s + color.name(QColor::HexArgb).mid(1));
    return url;
}

bool Icons::directional(const QString& name)
{
    static const QSet<QString> lineIcons { u"reply"_s, u"send"_s, u"channel"_s, u"listChecks"_s,
        u"comment"_s, u"arrowUpRight"_s };
    static const QRegularExpression glyphs(QRegularExpression::anchoredPattern(
        u"(arrow_(back|forward|left|right)|keyboard_arrow_(left|right)|chevron_(left|right)"
        "|navigate_(before|next)|(cancel_schedule_|schedule_)?send|reply|forward|undo|redo"
        "|fast_forward|login|logout|input|open_in_new|format_list_).*"_s));
    return isGlyph(name) ? glyphs.match(name).hasMatch() : lineIcons.contains(name);
}

IconProvider::IconProvider()
    : QQuickImageProvider(Image)
{
}

QImage IconProvider::requestImage(const QString& id, QSize* size, const QSize& requestedSize)
{
    const QUrl url(id);
    const QString color = QUrlQuery(url).queryItemValue(u"color"_s);
    const QImage image
        = drawIcon(url.path(), requestedSize, color.isEmpty() ? QColor() : QColor(u"#"_s + color));
    if (size)
        *size = image.size();
    return image;
}

}

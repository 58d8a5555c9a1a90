#pragma once

#include <QColor>
#include <QImage>
#include <QQuickImageProvider>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// Paints an icon, centred in its own proportions. An icon's name is one of
///   - a line icon: send, calendarCheck;
///   - a glyph, always with its ending: image_rounded, edit_outlined, add_filled;
///   - the path of a drawing or logo: assets/icons/telegram.svg.
/// With a valid colour, everything that is drawn takes that colour. A height or width of 0 follows
/// from the other one.
QImage drawIcon(const QString& name, QSize size, const QColor& color = {});

/// What QML needs to show icons through an Image; most views use AppIcon instead.
class Icons : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
public:
    Q_INVOKABLE static QUrl source(const QString& name, const QColor& color = {});
    /// Whether the icon points along the text, so that it is turned round in right-to-left layouts.
    Q_INVOKABLE static bool directional(const QString& name);
};

/// Serves the addresses that Icons::source makes. The engine knows it as "icon".
class IconProvider : public QQuickImageProvider {
public:
    IconProvider();
    QImage requestImage(const QString& id, QSize* size, const QSize& requestedSize) override;
};

}

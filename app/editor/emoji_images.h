#pragma once

#include <QQuickImageProvider>

namespace palindorvex::editor {

/// Paints emoji outside the UI thread, because the first time that one is drawn takes longer than a
/// frame.
class EmojiImages : public QQuickImageProvider {
public:
    EmojiImages();

    /// The address of the emoji's picture, for an Image in that engine.
    static QUrl source(QQmlEngine* engine, const QString& emoji);

    QImage requestImage(const QString& id, QSize* size, const QSize& requestedSize) override;
};

}

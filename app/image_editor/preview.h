#pragma once

#include "image_editor/renderer.h"

#include <QObject>

#include <QCoroTask>

#include <memory>

namespace palindorvex::image_editor {

/// Renders the picture for the screen, in the background. Of several edits that wait, only the
/// newest is rendered.
class Preview : public QObject {
    Q_OBJECT

public:
    void start(std::shared_ptr<Renderer> renderer);
    void stop();
    void show(const Edit& edit, QSize limit);

    const QImage& frame() const { return m_frame.image; }
    /// The edit that `frame` shows.
    const Edit& shown() const { return m_frame.edit; }

Q_SIGNALS:
    void frameChanged();

private:
    struct Frame {
        Edit edit;
        QSize limit;
        QImage image;
    };
    bool isShown(const Frame& frame) const;
    QCoro::Task<> render();

    std::shared_ptr<Renderer> m_renderer;
    Frame m_wanted;
    Frame m_frame;
    bool m_isBusy = false;
};

}

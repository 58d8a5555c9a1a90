#include "image_editor/preview.h"

#include <QCoroFuture>
#include <QPointer>
#include <QtConcurrent>

namespace palindorvex::image_editor {

void Preview::start(std::shared_ptr<Renderer> renderer)
{
    stop();
    m_renderer = std::move(renderer);
}

void Preview::stop()
{
    m_renderer.reset();
    m_wanted = {};
    m_frame = {};
    Q_EMIT frameChanged();
}

void Preview::show(const Edit& edit, QSize limit)
{
    m_wanted = { edit, limit, {} };
    if (!m_isBusy)
        render();
}

bool Preview::isShown(const Frame& frame) const
{
    return frame.edit == m_frame.edit && frame.limit == m_frame.limit;
}

QCoro::Task<> Preview::render()
{
    const QPointer<Preview> self(this);
    m_isBusy = true;
    while (m_renderer && !m_wanted.limit.isEmpty() && !isShown(m_wanted)) {
        const auto renderer = m_renderer;
        auto frame = m_wanted;
        frame.image = co_await QtConcurrent::run(
            [renderer, frame] { return renderer->render(frame.edit, frame.limit); });
        if (!self)
            co_return;
        if (renderer != m_renderer)
            continue;
        m_frame = frame;
        Q_EMIT frameChanged();
    }
    m_isBusy = false;
}

}

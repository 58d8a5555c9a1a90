#include "image_editor/image_editing.h"

#include "core/design/toasts.h"
#include "image_editor/pixels.h"

#include <QCoroFuture>
#include <QPointer>
#include <QtConcurrent>

namespace palindorvex {

QCoro::Task<std::optional<EditedImage>> openImageEditor(
    ImageEditing& editor, QByteArray bytes, QString name)
{
    editor.open(bytes, name);
    co_return co_await editor.result();
}

namespace image_editor {

ImageEditing::~ImageEditing() { close(); }

void ImageEditing::open(const QByteArray& bytes, const QString& name)
{
    close();
    m_bytes = bytes;
    m_name = name;
    m_result = {};
    m_result.start();
    m_edit = {};
    m_history = History();
    setPhase(Opening);
    read();
}

QCoro::Task<> ImageEditing::read()
{
    const QPointer<ImageEditing> self(this);
    const int opening = m_opening;
    const auto renderer
        = co_await QtConcurrent::run([bytes = m_bytes]() -> std::shared_ptr<Renderer> {
              const auto picture = readPicture(bytes);
              return picture.isNull() ? nullptr : std::make_shared<Renderer>(picture);
          });
    if (!self || opening != m_opening)
        co_return;
    m_renderer = renderer;
    m_preview.start(renderer);
    setPhase(renderer ? Editing : Unreadable);
    Q_EMIT editChanged();
}

void ImageEditing::finish()
{
    if (m_phase != Editing)
        return;
    if (m_history.isChanged())
        write();
    else
        close();
}

QCoro::Task<> ImageEditing::write()
{
    const QPointer<ImageEditing> self(this);
    const int opening = m_opening;
    setPhase(Saving);
    // The result has a renderer of its own, as the preview may still use the other one.
    const auto bytes = co_await QtConcurrent::run([picture = m_renderer->picture(), edit = m_edit,
                                                      asPng = staysPng(m_name)] {
        return writePicture(Renderer(picture).render(edit, { largestSide, largestSide }), asPng);
    });
    if (!self || opening != m_opening)
        co_return;
    if (bytes.isEmpty()) {
        setPhase(Editing);
        failedDialog("تصویر ساخته نشد. لطفاً دوباره تلاش کنید.");
    } else if (bytes == m_bytes) {
        close();
    } else {
        const EditedImage image { bytes, editedName(m_name) };
        close(image);
        Q_EMIT edited(image.bytes, image.name);
    }
}

void ImageEditing::leave()
{
    // The user has confirmed the changes, and they are being saved.
    if (m_phase == Saving)
        return;
    const bool isChanged = history().canUndo() || m_edit != history().current() || m_hasDraft;
    if (m_phase == Editing && isChanged)
        setAsking(true);
    else
        discard();
}

void ImageEditing::keepEditing() { setAsking(false); }

void ImageEditing::discard()
{
    setAsking(false);
    if (m_tool == NoTool)
        return close();
    change(m_history.current());
    setTool(NoTool);
}

void ImageEditing::openTool(Tool tool)
{
    m_toolHistory = History(m_edit);
    if (tool == Filter)
        m_sample = m_renderer->sample(m_edit.crop);
    setTool(tool);
}

void ImageEditing::finishTool()
{
    m_history.add(m_edit);
    setTool(NoTool);
}

void ImageEditing::undo()
{
    history().undo();
    change(history().current());
}

void ImageEditing::redo()
{
    history().redo();
    change(history().current());
}

void ImageEditing::change(const Edit& edit)
{
    m_edit = edit;
    Q_EMIT editChanged();
}

void ImageEditing::keep()
{
    history().add(m_edit);
    Q_EMIT editChanged();
}

void ImageEditing::tune(int tuning, int value)
{
    auto edit = m_edit;
    edit.tunings[tuning] = value;
    change(edit);
}

void ImageEditing::setFilter(int filter)
{
    auto edit = m_edit;
    edit.filter = filter;
    change(edit);
    keep();
}

QImage ImageEditing::filterSample(int filter) const
{
    auto sample = m_sample;
    recolor(sample, colorsOf({ .filter = filter }));
    return sample;
}

void ImageEditing::setBlur(int blur)
{
    auto edit = m_edit;
    edit.blur = blur;
    change(edit);
}

void ImageEditing::setPhase(Phase phase)
{
    m_phase = phase;
    Q_EMIT phaseChanged();
}

void ImageEditing::setTool(Tool tool)
{
    m_tool = tool;
    m_hasDraft = false;
    Q_EMIT toolChanged();
    Q_EMIT editChanged();
}

void ImageEditing::setAsking(bool isAsking)
{
    m_isAsking = isAsking;
    Q_EMIT askingChanged();
}

void ImageEditing::close() { close(std::nullopt); }

void ImageEditing::close(const std::optional<EditedImage>& result)
{
    if (m_phase == Closed)
        return;
    ++m_opening;
    m_bytes.clear();
    m_renderer.reset();
    m_preview.stop();
    setAsking(false);
    setTool(NoTool);
    setPhase(Closed);
    m_result.addResult(result);
    m_result.finish();
}

}

}

#pragma once

#include "image_editor/adjustments.h"
#include "image_editor/history.h"
#include "image_editor/image_file.h"
#include "image_editor/preview.h"

#include <QCoroTask>
#include <QFuture>
#include <QPromise>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

struct EditedImage {
    QByteArray bytes;
    QString name;
};

namespace image_editor {

/// One picture under the editor's tools. ImageEditor shows it; tests do without.
///
/// The tools change the edit in small steps and keep what is a step for undo. While a tool is open,
/// it has a history of its own, which becomes one step when the tool is done.
class ImageEditing : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Phase phase READ phase NOTIFY phaseChanged)
    Q_PROPERTY(Tool tool READ tool NOTIFY toolChanged)
    Q_PROPERTY(bool canUndo READ canUndo NOTIFY editChanged)
    Q_PROPERTY(bool canRedo READ canRedo NOTIFY editChanged)
    /// From -100 to 100 each, in the order of `Tuning`.
    Q_PROPERTY(QList<int> tunings READ tunings NOTIFY editChanged)
    Q_PROPERTY(QStringList filters READ filters CONSTANT)
    Q_PROPERTY(int filter READ filter WRITE setFilter NOTIFY editChanged)
    /// From 0 to 100.
    Q_PROPERTY(int blur READ blur WRITE setBlur NOTIFY editChanged)
    /// Whether the person is being asked if their changes may go.
    Q_PROPERTY(bool isAsking READ isAsking NOTIFY askingChanged)

public:
    enum Phase { Closed, Opening, Unreadable, Editing, Saving };
    Q_ENUM(Phase)
    enum Tool { NoTool, Paint, Text, Crop, Tune, Filter, Blur };
    Q_ENUM(Tool)

    ~ImageEditing() override;

    Phase phase() const { return m_phase; }
    Tool tool() const { return m_tool; }
    bool canUndo() const { return m_phase == Editing && history().canUndo(); }
    bool canRedo() const { return m_phase == Editing && history().canRedo(); }
    bool isAsking() const { return m_isAsking; }

    Q_INVOKABLE void open(const QByteArray& bytes, const QString& name);
    /// Makes the result and closes. An unchanged picture has none.
    Q_INVOKABLE void finish();
    /// Leaves the tool, or the editor when none is open; asks first when changes would be lost.
    Q_INVOKABLE void leave();
    Q_INVOKABLE void keepEditing();
    Q_INVOKABLE void discard();
    /// At once and without a result.
    Q_INVOKABLE void close();
    /// Whether the open tool holds something that isn't in the edit yet.
    void setDraft(bool hasDraft) { m_hasDraft = hasDraft; }

    Q_INVOKABLE void openTool(palindorvex::image_editor::ImageEditing::Tool tool);
    /// Keeps what the tool did, as one step.
    Q_INVOKABLE void finishTool();
    Q_INVOKABLE void undo();
    Q_INVOKABLE void redo();

    QList<int> tunings() const { return { m_edit.tunings.begin(), m_edit.tunings.end() }; }
    Q_INVOKABLE void tune(int tuning, int value);
    static QStringList filters() { return filterNames(); }
    int filter() const { return m_edit.filter; }
    void setFilter(int filter);
    /// The picture as it is turned and cropped, small and square, as the filter makes it.
    Q_INVOKABLE QImage filterSample(int filter) const;
    int blur() const { return m_edit.blur; }
    void setBlur(int blur);

    QSizeF pictureSize() const { return m_renderer ? m_renderer->pictureSize() : QSizeF(); }
    const Edit& edit() const { return m_edit; }
    /// Shows the edit; `keep` makes it a step.
    void change(const Edit& edit);
    Q_INVOKABLE void keep();
    Preview& preview() { return m_preview; }

    /// Comes at every end, at that of this object too.
    QFuture<std::optional<EditedImage>> result() const { return m_result.future(); }

Q_SIGNALS:
    void phaseChanged();
    void toolChanged();
    void editChanged();
    void askingChanged();
    /// The person confirmed their changes.
    void edited(const QByteArray& bytes, const QString& name);

private:
    const History& history() const { return m_tool == NoTool ? m_history : m_toolHistory; }
    History& history() { return m_tool == NoTool ? m_history : m_toolHistory; }
    QCoro::Task<> read();
    QCoro::Task<> write();
    void setPhase(Phase phase);
    void setTool(Tool tool);
    void setAsking(bool isAsking);
    void close(const std::optional<EditedImage>& result);

    Phase m_phase = Closed;
    Tool m_tool = NoTool;
    bool m_isAsking = false;
    bool m_hasDraft = false;
    QByteArray m_bytes;
    QString m_name;
    std::shared_ptr<Renderer> m_renderer;
    /// For the filter tool.
    QImage m_sample;
    Preview m_preview;
    Edit m_edit;
    History m_history;
    History m_toolHistory;
    QPromise<std::optional<EditedImage>> m_result;
    /// Tells late answers of an earlier opening from those of this one.
    int m_opening = 0;
};

}

using image_editor::ImageEditing;

/// Lets the person edit the picture; gives the new file, or nothing when they left or changed
/// nothing.
QCoro::Task<std::optional<EditedImage>> openImageEditor(
    ImageEditing& editor, QByteArray bytes, QString name);

}

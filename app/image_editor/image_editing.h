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

/// The state of the image editor with one picture. ImageEditor shows it; tests do without.
///
/// A tool shows each change at once by change(), and makes it a step for undo by keep(). An open
/// tool has a history of its own, which becomes one step when the tool is done.
class ImageEditing : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Phase phase READ phase NOTIFY phaseChanged)
    Q_PROPERTY(Tool tool READ tool NOTIFY toolChanged)
    Q_PROPERTY(bool canUndo READ canUndo NOTIFY editChanged)
    Q_PROPERTY(bool canRedo READ canRedo NOTIFY editChanged)
    /// The values from -100 to 100, in the order of `Tuning`.
    Q_PROPERTY(QList<int> tunings READ tunings NOTIFY editChanged)
    Q_PROPERTY(QStringList filters READ filters CONSTANT)
    Q_PROPERTY(int filter READ filter WRITE setFilter NOTIFY editChanged)
    /// How strongly the picture is blurred, from 0 to 100.
    Q_PROPERTY(int blur READ blur WRITE setBlur NOTIFY editChanged)
    /// Whether the user is being asked if the changes may be lost.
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
    /// Makes the result and closes the editor. An unchanged picture has no result.
    Q_INVOKABLE void finish();
    /// Leaves the open tool or, without one, the editor. Asks first when changes would be lost.
    Q_INVOKABLE void leave();
    Q_INVOKABLE void keepEditing();
    Q_INVOKABLE void discard();
    /// Closes the editor at once, without a result.
    Q_INVOKABLE void close();
    /// Tells whether the open tool holds something that isn't in the edit yet.
    void setDraft(bool hasDraft) { m_hasDraft = hasDraft; }

    Q_INVOKABLE void openTool(palindorvex::image_editor::ImageEditing::Tool tool);
    /// Closes the tool and keeps its changes as one step.
    Q_INVOKABLE void finishTool();
    Q_INVOKABLE void undo();
    Q_INVOKABLE void redo();

    QList<int> tunings() const { return { m_edit.tunings.begin(), m_edit.tunings.end() }; }
    Q_INVOKABLE void tune(int tuning, int value);
    static QStringList filters() { return filterNames(); }
    int filter() const { return m_edit.filter; }
    void setFilter(int filter);
    /// A small square piece of the turned and cropped picture, with that filter.
    Q_INVOKABLE QImage filterSample(int filter) const;
    int blur() const { return m_edit.blur; }
    void setBlur(int blur);

    QSizeF pictureSize() const { return m_renderer ? m_renderer->pictureSize() : QSizeF(); }
    const Edit& edit() const { return m_edit; }
    /// Shows an edit. Only keep() makes it a step.
    void change(const Edit& edit);
    Q_INVOKABLE void keep();
    Preview& preview() { return m_preview; }

    /// The result, which comes when the editor closes in any way, also when this object is deleted.
    QFuture<std::optional<EditedImage>> result() const { return m_result.future(); }

Q_SIGNALS:
    void phaseChanged();
    void toolChanged();
    void editChanged();
    void askingChanged();
    /// The user has confirmed the changes, and this is the new file.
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
    /// The small picture on which the filter tool shows each filter.
    QImage m_sample;
    Preview m_preview;
    Edit m_edit;
    History m_history;
    History m_toolHistory;
    QPromise<std::optional<EditedImage>> m_result;
    /// Counts how often the editor was opened, to drop late answers of an earlier opening.
    int m_opening = 0;
};

}

using image_editor::ImageEditing;

/// Lets the user edit a picture. Gives the new file, or nothing when the user left or changed
/// nothing.
QCoro::Task<std::optional<EditedImage>> openImageEditor(
    ImageEditing& editor, QByteArray bytes, QString name);

}

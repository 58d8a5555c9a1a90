#pragma once

#include "core/rich_text/edit_history.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// A document being edited, with its selection and the steps that can be taken back. Editors show
/// it and write into it; whoever owns it reads and fills it, with or without an editor on screen.
class RichTextController : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool empty READ isEmpty NOTIFY documentChanged)
    /// The text of the whole document, with its last line break.
    Q_PROPERTY(QString plainText READ plainText NOTIFY documentChanged)
    Q_PROPERTY(bool hasSelection READ hasSelection NOTIFY changed)
    /// The formats that all of the selection has or, without a selection, those of what is typed
    /// next.
    Q_PROPERTY(QVariantMap selectionStyle READ selectionStyle NOTIFY changed)
    Q_PROPERTY(bool canUndo READ canUndo NOTIFY changed)
    Q_PROPERTY(bool canRedo READ canRedo NOTIFY changed)

public:
    const RichText& document() const { return m_document; }
    /// Replaces the document and forgets the steps of the former one. The caret goes to the end, or
    /// to the given selection.
    void setDocument(const RichText& document);
    void setDocument(const RichText& document, TextSelection selection);

    bool isEmpty() const { return m_document.isEmpty(); }
    QString plainText() const { return m_document.plainText(); }

    /// Cuts off whatever is written beyond the length; 0 sets no limit. A document that was handed
    /// over longer stays as it is until it is edited. Of several editors, the last one that sets a
    /// limit decides.
    void limitLength(int length, const QObject* editor);
    void endLimit(const QObject* editor);

    const TextSelection& selection() const { return m_selection; }
    bool hasSelection() const { return m_selection.isValid() && !m_selection.isCollapsed(); }
    Attributes selectionStyle() const;
    /// The selected text as a document, whose last line keeps its kind, such as a list item.
    RichText selectedText() const;
    /// Selects from `base` to `extent`. `isStep` says that a key moved the caret, from where it
    /// stood before.
    Q_INVOKABLE void updateSelection(int base, int extent, bool isStep = false);

    /// Writes a text in place of the range. It takes the formats of what surrounds it, and the
    /// caret goes behind it.
    Q_INVOKABLE void replaceText(int index, int length, const QString& text);
    /// Replaces the range. All that is written, pasted or deleted comes through here.
    virtual void replace(qsizetype index, qsizetype length, const TextPiece& piece);
    Q_INVOKABLE void clear();

    /// Sets an attribute, or removes it with null or false. An attribute of lines goes to all lines
    /// that the range touches.
    Q_INVOKABLE void format(int index, int length, const QString& attribute, const QVariant& value);
    /// Formats the selection or, when there is none, what is typed next.
    Q_INVOKABLE virtual void formatSelection(const QString& attribute, const QVariant& value);

    /// Writes a text in place of the selection, or at the end when nothing was ever selected.
    Q_INVOKABLE void insertAtCursor(const QString& text);
    /// Writes a document in place of the selection. It keeps its formats and, on an empty line, the
    /// kind of its last line.
    void paste(const RichText& document);
    /// Writes a text with a link to the address, in place of the selection.
    Q_INVOKABLE virtual void insertLink(const QString& text, const QString& address);
    /// Deletes the selection, or the character before the caret.
    Q_INVOKABLE void deleteBackward();
    /// What the backspace key does: it also ends a list at the start of its line.
    void backspace();
    /// What the enter key does: on an empty line of a list it ends the list.
    void breakLine();

    bool canUndo() const { return m_history.canUndo(); }
    bool canRedo() const { return m_history.canRedo(); }
    Q_INVOKABLE void undo();
    Q_INVOKABLE void redo();

Q_SIGNALS:
    /// The text, its formats or the selection have changed.
    void changed();
    void documentChanged();
    /// A piece of the document was just replaced by another, which views draw now. Whoever hears
    /// this must not edit the document.
    void replaced(qsizetype index, qsizetype removed, qsizetype inserted);

protected:
    struct Range {
        qsizetype index = 0;
        qsizetype length = 0;
    };
    /// The selected range, or the end of the text when there is none.
    Range selectedRange() const;
    Range clamped(qsizetype index, qsizetype length) const;
    /// The selection that is made when `wanted` is asked for. A document with places that no caret
    /// may enter gives another one.
    virtual TextSelection settled(const TextSelection& wanted, bool isStep) const;

private:
    const Attributes& lineStyle(qsizetype index) const;
    /// Whether the line belongs to a list or to a block of code.
    bool isListLine(qsizetype index) const;
    void endList(qsizetype index);
    Attributes typedStyle(Range range) const;

    using Step = EditHistory::Step;
    void change(Step& step, Range range, const TextPiece& piece);
    void finish(Step step, qsizetype caret);
    void cutTail(Step& step);
    void play(const Step& step);

    RichText m_document;
    TextSelection m_selection;
    /// The formats that the user has chosen for what is typed next.
    Attributes m_nextStyle;
    EditHistory m_history;
    int m_maximumLength = 0;
    const QObject* m_limitingEditor = nullptr;
};

}

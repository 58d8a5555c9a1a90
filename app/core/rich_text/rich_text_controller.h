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
    /// With the last line break.
    Q_PROPERTY(QString plainText READ plainText NOTIFY documentChanged)
    Q_PROPERTY(bool hasSelection READ hasSelection NOTIFY changed)
    /// What all of the selection has in common, or what is typed next will have.
    Q_PROPERTY(QVariantMap selectionStyle READ selectionStyle NOTIFY changed)
    Q_PROPERTY(bool canUndo READ canUndo NOTIFY changed)
    Q_PROPERTY(bool canRedo READ canRedo NOTIFY changed)

public:
    const RichText& document() const { return m_document; }
    /// Another document, with the caret at its end or the given selection. Nothing can be undone
    /// yet.
    void setDocument(const RichText& document);
    void setDocument(const RichText& document, TextSelection selection);

    bool isEmpty() const { return m_document.isEmpty(); }
    QString plainText() const { return m_document.plainText(); }

    /// Whatever is written beyond the limit is cut off; 0 for none. A document that was handed over
    /// longer stays as it is until it is edited. Of several editors, the last one to say so
    /// decides.
    void limitLength(int length, const QObject* editor);
    void endLimit(const QObject* editor);

    const TextSelection& selection() const { return m_selection; }
    bool hasSelection() const { return m_selection.isValid() && !m_selection.isCollapsed(); }
    Attributes selectionStyle() const;
    /// A document of its own, whose last line is of the same kind.
    RichText selectedText() const;
    /// `isStep`: the caret came there by a key, from where it stood before.
    Q_INVOKABLE void updateSelection(int base, int extent, bool isStep = false);

    /// The text takes the formats of what it is written into; the caret goes behind it.
    Q_INVOKABLE void replaceText(int index, int length, const QString& text);
    /// Whatever is written, pasted or deleted comes through here.
    virtual void replace(qsizetype index, qsizetype length, const TextPiece& piece);
    Q_INVOKABLE void clear();

    /// Sets an attribute, or takes it away with null or false. One of lines goes to all lines that
    /// the range touches.
    Q_INVOKABLE void format(int index, int length, const QString& attribute, const QVariant& value);
    /// Without a selection, what is typed next gets it.
    Q_INVOKABLE virtual void formatSelection(const QString& attribute, const QVariant& value);

    /// Writes in place of the selection, or at the end when nothing was ever selected.
    Q_INVOKABLE void insertAtCursor(const QString& text);
    /// Keeps the formats of the document and, on an empty line, the kind of its last line.
    void paste(const RichText& document);
    /// Writes the text, linked to the address, in the same place.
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
    /// Text, formats or selection.
    void changed();
    void documentChanged();
    /// One piece was replaced by another just now, for views that follow along. Don't edit in
    /// answer.
    void replaced(qsizetype index, qsizetype removed, qsizetype inserted);

protected:
    struct Range {
        qsizetype index = 0;
        qsizetype length = 0;
    };
    /// The selection within the text.
    Range selectedRange() const;
    Range clamped(qsizetype index, qsizetype length) const;
    /// What is selected when that is wanted; documents with places that no caret may enter differ.
    virtual TextSelection settled(const TextSelection& wanted, bool isStep) const;

private:
    const Attributes& lineStyle(qsizetype index) const;
    /// Or a line of code.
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
    /// Chosen for what is typed next at the caret.
    Attributes m_nextStyle;
    EditHistory m_history;
    int m_maximumLength = 0;
    const QObject* m_limitingEditor = nullptr;
};

}

/*
 * Carries changes between a TextEdit and a controller in both directions. Typing changes the
 * QTextDocument first: contentsChange stores the place in m_typed, then contentsChanged calls
 * takeTyped(), which narrows the change down and gives it to the controller. When the controller
 * reports a replacement, showReplaced() writes it into the TextEdit, allowing for what m_typed
 * says is there already. Selections go through takeSelection() one way and showSelection() the
 * other. While m_isShowing is set, the view's own writes aren't taken for input. Keys are caught
 * by the event filter and run from a table of shortcuts.
 */
#include "editor/rich_text_view.h"

#include "editor/clipboard.h"
#include "editor/emoji_table.h"

#include <QKeyEvent>
#include <QQuickTextDocument>
#include <QScopedValueRollback>
#include <QTextCursor>
#include <QTextDocument>

#include <algorithm>

namespace palindorvex::editor {

namespace {

constexpr qsizetype longText = 3000;

// The number of equal characters at the start, at most the length of the shorter text: 1 for
// "hallo" and "hello".
qsizetype commonStart(const QString& a, const QString& b)
{
    return std::mismatch(a.begin(), a.end(), b.begin(), b.end()).first - a.begin();
}

// The same from the end: 3 for "hallo" and "hello".
qsizetype commonEnd(const QString& a, const QString& b)
{
    return std::mismatch(a.rbegin(), a.rend(), b.rbegin(), b.rend()).first - a.rbegin();
}

}

RichTextView::RichTextView()
{
    // The emoji are read now, because the user may open the picker soon.
    EmojiTable::prepare();
}

// The controller may live longer than the view, and must not keep its limit.
RichTextView::~RichTextView() { release(); }

void RichTextView::setController(RichTextController* controller)
{
    if (controller == m_controller)
        return;
    // This must come before the assignment, because release() works on the former controller.
    release();
    m_controller = controller;
    if (m_controller) {
        m_controller->limitLength(m_maximumLength, this);
        connect(m_controller, &RichTextController::replaced, this, &RichTextView::showReplaced);
        connect(m_controller, &RichTextController::changed, this, &RichTextView::showSelection);
    }
    showAll();
    Q_EMIT controllerChanged();
}

void RichTextView::setTextEdit(QQuickItem* textEdit)
{
    if (textEdit == m_textEdit)
        return;
    m_textEdit = textEdit;
    textEdit->installEventFilter(this);
    // The C++ class of TextEdit is private to Qt, so its signals are connected by name. That is
    // why takeSelection() has to be declared as a slot.
    for (const char* signal : { SIGNAL(cursorPositionChanged()), SIGNAL(selectionStartChanged()),
             SIGNAL(selectionEndChanged()) })
        connect(textEdit, signal, this, SLOT(takeSelection()));
    // Undo works on the steps of the controller.
    target()->setUndoRedoEnabled(false);
    target()->setIndentWidth(24);
    // Only contentsChange tells where the text changed, and it comes before contentsChanged. It
    // just notes the place; the text is read in takeTyped().
    connect(
        target(), &QTextDocument::contentsChange, this, [this](int index, int removed, int added) {
            if (!m_isShowing)
                m_typed = { index, removed, added };
        });
    connect(target(), &QTextDocument::contentsChanged, this, &RichTextView::takeTyped);
    showAll();
    Q_EMIT textEditChanged();
}

void RichTextView::setMaximumLength(int length)
{
    if (length == m_maximumLength)
        return;
    m_maximumLength = length;
    if (m_controller)
        m_controller->limitLength(length, this);
    Q_EMIT maximumLengthChanged();
}

void RichTextView::setLinkColor(const QColor& color)
{
    if (color == m_look.linkColor)
        return;
    m_look.linkColor = color;
    showAll();
    Q_EMIT lookChanged();
}

void RichTextView::setLineHeight(qreal height)
{
    if (height == m_look.lineHeight)
        return;
    m_look.lineHeight = height;
    showAll();
    Q_EMIT lookChanged();
}

void RichTextView::format(const QString& attribute, const QVariant& value)
{
    if (m_controller)
        m_controller->formatSelection(attribute, value);
    m_textEdit->forceActiveFocus();
}

void RichTextView::copy() const
{
    if (m_controller && m_controller->hasSelection())
        copyToClipboard(m_controller->selectedText());
}

void RichTextView::cut()
{
    // The copy must be made while the text is still selected.
    copy();
    if (m_controller && m_controller->hasSelection())
        m_controller->deleteBackward();
}

void RichTextView::paste()
{
    if (const auto copied = textOnClipboard(); copied && m_controller)
        m_controller->paste(*copied);
}

void RichTextView::pastePlainText()
{
    // This needs a controller. A shortcut has one, because the event filter runs none without it.
    if (const auto text = plainTextOnClipboard(); !text.isEmpty())
        m_controller->insertAtCursor(text);
}

void RichTextView::toggle(const QString& attribute)
{
    // An attribute that the style doesn't contain reads as false, and so is switched on.
    m_controller->formatSelection(
        attribute, !m_controller->selectionStyle().value(attribute).toBool());
}

bool RichTextView::eventFilter(QObject*, QEvent* event)
{
    const bool isPressed = event->type() == QEvent::KeyPress;
    // takeSelection() passes this on to the controller. Events other than presses of keys and
    // mouse buttons leave it as it was.
    if (isPressed || event->type() == QEvent::MouseButtonPress)
        m_isKeyUsed = isPressed;
    // Qt sends ShortcutOverride before it looks for a shortcut elsewhere in the window. Accepting
    // it brings the key here as a KeyPress, and only then does the shortcut run.
    if (!m_controller || (!isPressed && event->type() != QEvent::ShortcutOverride))
        return false;
    if (!handles(*static_cast<QKeyEvent*>(event), isPressed))
        return false;
    event->accept();
    return true;
}

void RichTextView::takeSelection()
{
    // While m_typed is set, the controller doesn't have the typed text yet, so the positions in
    // the TextEdit don't fit its document.
    if (m_isShowing || m_typed || !m_controller)
        return;
    const auto selection = shownSelection();
    m_controller->updateSelection(int(selection.base), int(selection.extent), m_isKeyUsed);
    // The controller may have selected something else, where no caret may stand.
    showSelection();
}

TextSelection RichTextView::shownSelection() const
{
    const int start = m_textEdit->property("selectionStart").toInt();
    const int end = m_textEdit->property("selectionEnd").toInt();
    const int caret = m_textEdit->property("cursorPosition").toInt();
    // The caret is the end that moves, the extent; the base is the other end. With a selection
    // from 2 to 5 and the caret at 2, the base is 5 and the extent 2.
    return { caret == start ? end : start, caret };
}

void RichTextView::release()
{
    if (!m_controller)
        return;
    m_controller->disconnect(this);
    m_controller->endLimit(this);
}

QTextDocument* RichTextView::target() const
{
    return m_textEdit->property("textDocument").value<QQuickTextDocument*>()->textDocument();
}

/// A piece of the shown text, with "\n" for its line breaks.
QString RichTextView::shownText(qsizetype index, qsizetype length) const
{
    QTextCursor cursor(target());
    cursor.setPosition(int(index));
    cursor.setPosition(int(index + length), QTextCursor::KeepAnchor);
    return cursor.selectedText().replace(QChar::ParagraphSeparator, '\n');
}

void RichTextView::showAll()
{
    if (!m_controller || !m_textEdit)
        return;
    // All that is shown counts as replaced by the whole document. Both lengths include the last
    // line break.
    showReplaced(0, target()->characterCount(), m_controller->document().length());
    showSelection();
}

void RichTextView::showReplaced(qsizetype index, qsizetype removed, qsizetype inserted)
{
    if (!m_textEdit)
        return;
    const QScopedValueRollback showing(m_isShowing, true);
    // What was typed is in the TextEdit already, though the controller may have put it elsewhere.
    const auto typed = std::exchange(m_typed, {}).value_or(Typed { index, 0, 0 });
    // The piece covers both changes, in positions from before either of them. If a character was
    // typed at 4 but the controller put it at 6, start is 4 and length is 2; the TextEdit now has
    // 3 characters there, and so has the document, and these are exchanged.
    const auto start = std::min(index, typed.index);
    const auto length = std::max(index + removed, typed.index + typed.removed) - start;
    DocumentDisplay(target(), m_look)
        .show(m_controller->document(), start, length - typed.removed + typed.added,
            length - removed + inserted);
    // Of a long text, Qt draws only what is in sight.
    m_textEdit->setFlag(
        QQuickItem::ItemObservesViewport, m_controller->document().length() > longText);
}

void RichTextView::showSelection()
{
    if (!m_textEdit || m_isShowing)
        return;
    // Without this, select() would send its signals to takeSelection(), which would give the
    // selection back to the controller.
    const QScopedValueRollback showing(m_isShowing, true);
    const auto& selection = m_controller->selection();
    // No caret may stand behind the last line break: in a document of length 5, the last position
    // is 4.
    const auto last = m_controller->document().length() - 1;
    const int base = int(std::clamp<qsizetype>(selection.base, 0, last));
    const int extent = int(std::clamp<qsizetype>(selection.extent, 0, last));
    if (shownSelection() != TextSelection { base, extent })
        QMetaObject::invokeMethod(m_textEdit, "select", Q_ARG(int, base), Q_ARG(int, extent));
}

void RichTextView::takeTyped()
{
    if (m_isShowing || !m_typed || !m_controller)
        return;
    // Qt may count the last line break, which nobody can type.
    const auto& document = m_controller->document();
    const auto index = m_typed->index;
    const auto removed = std::min(m_typed->removed, document.length() - 1 - index);
    const auto added = std::min<qsizetype>(m_typed->added, target()->characterCount() - 1 - index);
    // The controller still has the text from before the typing, so the two can be compared.
    const auto former = editor::shownText(document.plainText()).mid(index, removed);
    const auto text = shownText(index, added);
    // With an input method, Qt reports whole lines: what stands behind the caret and before the
    // first difference is as it was.
    const auto caret = m_textEdit->property("cursorPosition").toInt() - index;
    const auto end = std::clamp<qsizetype>(caret, 0, added);
    // The caret settles what the texts leave open. When "aa" becomes "aaa" with the caret at 3,
    // nothing is kept behind it and two characters before, so the change is an "a" added at 2.
    // With the caret at 1, two are kept behind and none before, and the "a" was added at 0. As
    // `before` gets only what `behind` leaves of the shorter text, the two never overlap.
    const auto behind = std::min(commonEnd(former, text), added - end);
    const auto before = std::min(commonStart(former, text), std::min(removed, added) - behind);
    m_typed = { index + before, removed - before - behind, added - before - behind };
    if (m_typed->removed == 0 && m_typed->added == 0) {
        // This must come first, since takeSelection() does nothing while m_typed is set.
        m_typed.reset();
        // The user typed what was selected: only the selection has gone.
        takeSelection();
        return;
    }
    // m_typed stays set during this call, because showReplaced() needs it to know what the
    // TextEdit already contains.
    m_controller->replaceText(
        int(m_typed->index), int(m_typed->removed), text.mid(before, m_typed->added));
}

void RichTextView::moveFocus(bool forward)
{
    m_textEdit->nextItemInFocusChain(forward)->forceActiveFocus(
        forward ? Qt::TabFocusReason : Qt::BacktabFocusReason);
}

// A key and what it does. All views share one list, so `run` is a plain function that captures
// nothing and is given the view.
struct RichTextView::Shortcut {
    QKeySequence keys;
    void (*run)(RichTextView&);
    // Whether the key changes the text; if so, it is passed over when the TextEdit is read-only.
    bool edits = true;
};

const QList<RichTextView::Shortcut>& RichTextView::shortcuts()
{
    static const auto shortcuts = [] {
        QList<Shortcut> list;
        const auto add = [&list](const QList<QKeySequence>& keys, auto run, bool edits = true) {
            for (const auto& key : keys)
                list.append({ key, run, edits });
        };
        using View = RichTextView;
        // The platform may have several keys for one action, and each gets its own entry.
        add(QKeySequence::keyBindings(QKeySequence::Copy), [](View& view) { view.copy(); }, false);
        add(QKeySequence::keyBindings(QKeySequence::Cut), [](View& view) { view.cut(); });
        add(QKeySequence::keyBindings(QKeySequence::Paste), [](View& view) { view.paste(); });
        add({ Qt::CTRL | Qt::SHIFT | Qt::Key_V }, [](View& view) { view.pastePlainText(); });
        add({ Qt::CTRL | Qt::Key_Z }, [](View& view) { view.m_controller->undo(); });
        add({ Qt::CTRL | Qt::Key_Y, Qt::CTRL | Qt::SHIFT | Qt::Key_Z },
            [](View& view) { view.m_controller->redo(); });
        add({ Qt::CTRL | Qt::Key_B }, [](View& view) { view.toggle(Attribute::bold); });
        add({ Qt::CTRL | Qt::Key_I }, [](View& view) { view.toggle(Attribute::italic); });
        add({ Qt::CTRL | Qt::Key_U }, [](View& view) { view.toggle(Attribute::underline); });
        add({ Qt::CTRL | Qt::SHIFT | Qt::Key_X },
            [](View& view) { view.toggle(Attribute::strike); });
        add({ Qt::Key_Return, Qt::Key_Enter, Qt::SHIFT | Qt::Key_Return,
                Qt::SHIFT | Qt::Key_Enter },
            [](View& view) { view.m_controller->breakLine(); });
        add({ Qt::Key_Backspace, Qt::SHIFT | Qt::Key_Backspace },
            [](View& view) { view.m_controller->backspace(); });
        // Tab moves the focus instead of being typed, in a read-only text as well.
        add({ Qt::Key_Tab }, [](View& view) { view.moveFocus(true); }, false);
        // Qt reports Shift+Tab as Key_Backtab with Shift still held.
        add({ Qt::SHIFT | Qt::Key_Backtab }, [](View& view) { view.moveFocus(false); }, false);
        return list;
    }();
    return shortcuts;
}

bool RichTextView::handles(const QKeyEvent& event, bool isPressed)
{
    // Windows sends these keys when those that switch its language are let go. Qt would turn the
    // text round.
    if (event.key() == Qt::Key_Direction_L || event.key() == Qt::Key_Direction_R)
        return true;
    // The Enter of the number pad comes with KeypadModifier, and would match no entry if that
    // weren't taken off.
    const QKeySequence pressed(
        QKeyCombination(event.modifiers() & ~Qt::KeypadModifier, Qt::Key(event.key())));
    const bool isReadOnly = m_textEdit->property("readOnly").toBool();
    for (const auto& shortcut : shortcuts()) {
        if (shortcut.keys != pressed || (shortcut.edits && isReadOnly))
            continue;
        // For a ShortcutOverride the answer is only that the key belongs to the view; running here
        // too would do everything twice.
        if (isPressed)
            shortcut.run(*this);
        return true;
    }
    return false;
}

}

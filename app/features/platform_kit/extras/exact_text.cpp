#include "features/platform_kit/extras/exact_text.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QRegularExpression>
#include <QTextCursor>
#include <QTextDocument>

namespace palindorvex::platform_kit {

namespace {

/// A line knows by its block's state how it ends; the usual "\n" needs none.
const QStringList lineEnds { "\r\n", "\r" };

/// How each line of the text ends, as a state of its block.
QList<int> lineEndsOf(const QString& text)
{
    QList<int> ends;
    static const QRegularExpression lineEnd("\r\n|\r|\n");
    for (auto found = lineEnd.globalMatch(text); found.hasNext();)
        ends.append(int(lineEnds.indexOf(found.next().captured())));
    return ends;
}

}

void ExactText::setDocument(QQuickTextDocument* document)
{
    m_document = document;
    connect(letters(), &QTextDocument::contentsChanged, this, &ExactText::follow);
    fill();
    Q_EMIT changed();
}

void ExactText::setText(const QString& text)
{
    if (text == m_text)
        return;
    m_text = text;
    fill();
    Q_EMIT changed();
}

void ExactText::setLeftToRight(bool isLeftToRight)
{
    m_isLeftToRight = isLeftToRight;
    if (!m_isFollowing)
        layOut();
    Q_EMIT changed();
}

void ExactText::copy(int start, int end) const
{
    QTextCursor part(letters());
    part.setPosition(start);
    part.setPosition(end, QTextCursor::KeepAnchor);
    if (part.hasSelection())
        QGuiApplication::clipboard()->setText(
            part.selectedText().replace(QChar::ParagraphSeparator, '\n'));
}

void ExactText::fill()
{
    if (!m_document)
        return;
    const QSignalBlocker quiet(this);
    const auto text = m_text;
    letters()->setPlainText(text);
    auto line = letters()->begin();
    for (const int end : lineEndsOf(text)) {
        line.setUserState(end);
        line = line.next();
    }
    m_shown = letters()->toRawText();
    m_text = text;
    layOut();
}

void ExactText::layOut()
{
    if (!m_document)
        return;
    // The field gives the whole document the direction of its first letter; only the lines' own
    // goes before that.
    QTextBlockFormat wanted;
    wanted.setLayoutDirection(m_isLeftToRight ? Qt::LeftToRight : Qt::RightToLeft);
    wanted.setAlignment(Qt::AlignLeading);
    const bool isUntouched = !letters()->isUndoAvailable();
    for (auto line = letters()->begin(); line.isValid(); line = line.next()) {
        if (line.blockFormat().layoutDirection() == wanted.layoutDirection())
            continue;
        // Taken back together with what was written.
        QTextCursor cursor(line);
        cursor.joinPreviousEditBlock();
        cursor.setBlockFormat(wanted);
        cursor.endEditBlock();
        if (isUntouched)
            letters()->clearUndoRedoStacks();
    }
}

void ExactText::follow()
{
    // It is also told of a new font, and of a direction that was taken back: what was written
    // before is taken back after it.
    const auto shown = letters()->toRawText();
    if (std::exchange(m_shown, shown) == shown)
        return;
    m_text.clear();
    for (auto line = letters()->begin(); line.isValid(); line = line.next()) {
        m_text += line.text();
        if (line.next().isValid())
            m_text += lineEnds.value(line.userState(), "\n");
    }
    // Shift+Enter writes one of its own.
    m_text.replace(QChar::LineSeparator, '\n');
    m_isFollowing = true;
    Q_EMIT changed();
    Q_EMIT edited();
    m_isFollowing = false;
    // What was taken back comes with the direction that it had.
    if (!letters()->isRedoAvailable())
        layOut();
}

}

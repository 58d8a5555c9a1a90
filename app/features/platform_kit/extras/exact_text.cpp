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
}

void ExactText::follow()
{
    // It is also told of a new font or direction.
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
    Q_EMIT changed();
    Q_EMIT edited();
}

}

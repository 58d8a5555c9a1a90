#include "core/text/character_limit.h"

#include "core/text/digits.h"
#include "core/text/direction.h"

#include <QTextBoundaryFinder>

namespace palindorvex {

namespace {

int countCharacters(const QString& text)
{
    QTextBoundaryFinder finder(QTextBoundaryFinder::Grapheme, text);
    int count = 0;
    while (finder.toNextBoundary() != -1)
        ++count;
    return count;
}

}

void CharacterLimit::setField(QQuickItem* field)
{
    if (m_field == field)
        return;
    if (m_field)
        disconnect(m_field, nullptr, this, nullptr);
    m_field = field;
    if (field)
        connect(field, SIGNAL(textChanged()), this, SLOT(follow()));
    Q_EMIT changed();
}

QString CharacterLimit::counter() const
{
    const int count = countCharacters(text());
    if (count * 5 < m_most * 4)
        return {};
    // Digits alone would run from left to right, and "89 of 100" read as "100 of 89".
    return inReadingDirection(
        localizedDigits(QString("%1 / %2").arg(std::min(count, m_most)).arg(m_most)));
}

QString CharacterLimit::text() const
{
    return m_field ? m_field->property("text").toString() : QString();
}

void CharacterLimit::follow()
{
    // The text is cut a turn later, because the field is still taking the entry.
    if (countCharacters(text()) > m_most)
        QMetaObject::invokeMethod(this, &CharacterLimit::trim, Qt::QueuedConnection);
    Q_EMIT changed();
}

void CharacterLimit::trim()
{
    const auto written = text();
    const int end = m_field ? m_field->property("cursorPosition").toInt() : 0;
    QTextBoundaryFinder finder(QTextBoundaryFinder::Grapheme, written.left(end));
    finder.toEnd();
    for (int excess = countCharacters(written) - m_most; excess > 0; --excess) {
        if (finder.toPreviousBoundary() < 1)
            break;
    }
    const int start = std::max(0, int(finder.position()));
    if (start < end)
        QMetaObject::invokeMethod(m_field, "remove", Q_ARG(int, start), Q_ARG(int, end));
}

}

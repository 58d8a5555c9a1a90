#include "core/text/reading_text.h"

#include "core/text/direction.h"
#include "core/text/isolation.h"

namespace palindorvex {

void ReadingText::setText(const QString& text)
{
    if (text == m_text)
        return;
    m_text = text;
    show();
}

void ReadingText::setWritten(bool isWritten)
{
    if (std::exchange(m_isWritten, isWritten) == isWritten)
        return;
    show();
}

QString ReadingText::readAloud() const { return withoutIsolates(m_text); }

void ReadingText::show()
{
    if (m_isWritten)
        QQuickText::setText(inOwnDirection(m_text));
    else
        QQuickText::setText(hasReadingLetter(m_text) ? inReadingDirection(m_text) : m_text);
    Q_EMIT changed();
}

}

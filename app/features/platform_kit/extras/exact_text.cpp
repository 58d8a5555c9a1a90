#include "features/platform_kit/extras/exact_text.h"

#include <utility>

namespace palindorvex::platform_kit {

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

void ExactText::fill()
{
    if (!m_document)
        return;
    m_isFilling = true;
    letters()->setPlainText(m_text);
    m_isFilling = false;
}

void ExactText::follow()
{
    auto shown = letters()->toRawText();
    shown.replace(QChar::ParagraphSeparator, '\n').replace(QChar::LineSeparator, '\n');
    // `contentsChanged` also comes when only the font or the direction has changed.
    if (std::exchange(m_shown, shown) == shown || m_isFilling)
        return;
    m_text = shown;
    Q_EMIT changed();
    Q_EMIT edited();
}

}

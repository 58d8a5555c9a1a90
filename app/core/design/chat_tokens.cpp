#include "core/design/chat_tokens.h"

namespace palindorvex {

ChatTokens::ChatTokens(QObject* parent)
    : QObject(parent)
    , m_theme(Container::current().read(themeProvider))
{
    connect(m_theme.get(), &Theme::colorsChanged, this, &ChatTokens::changed);
}

qreal ChatTokens::maxBubbleWidth(qreal windowWidth)
{
    if (windowWidth >= 1100)
        return 620;
    return windowWidth * (windowWidth >= 700 ? 0.62 : 0.8);
}

ChatTextStyle ChatTokens::style(qreal size, int weight, const QColor& color, qreal lineHeight) const
{
    return { m_theme->font(size, weight), color, size * lineHeight * m_theme->textScale };
}

}

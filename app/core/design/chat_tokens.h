#pragma once

#include "core/design/theme.h"

namespace palindorvex {

struct ChatTextStyle {
    Q_GADGET
    QML_VALUE_TYPE(chatTextStyle)
    Q_PROPERTY(QFont font MEMBER font)
    Q_PROPERTY(QColor color MEMBER color)
    Q_PROPERTY(qreal lineHeight MEMBER lineHeight)
public:
    QFont font;
    QColor color;
    /// The height of a line in pixels; 0 for that of the font.
    qreal lineHeight = 0;
    bool operator==(const ChatTextStyle&) const = default;
};

/// The look of a conversation: its colours, its texts and the width of its bubbles.
class ChatTokens : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    /// The fill of the message bubbles.
    Q_PROPERTY(QColor bubble READ bubble NOTIFY changed)
    /// The colour of icons, badges, buttons and highlights.
    Q_PROPERTY(QColor accent READ accent NOTIFY changed)
    /// The colour of what is delivered or finished.
    Q_PROPERTY(QColor success MEMBER success CONSTANT)
    /// The colour of what is scheduled or waits.
    Q_PROPERTY(QColor warning MEMBER warning CONSTANT)
    Q_PROPERTY(QColor danger READ danger NOTIFY changed)
    /// The ground behind the conversation.
    Q_PROPERTY(QColor canvas READ canvas NOTIFY changed)

    Q_PROPERTY(palindorvex::ChatTextStyle body READ body NOTIFY changed)
    Q_PROPERTY(palindorvex::ChatTextStyle caption READ caption NOTIFY changed)
    Q_PROPERTY(palindorvex::ChatTextStyle meta READ meta NOTIFY changed)
    Q_PROPERTY(palindorvex::ChatTextStyle title READ title NOTIFY changed)

public:
    explicit ChatTokens(QObject* parent = nullptr);

    QColor bubble() const { return m_theme->alpha(m_theme->primaryContainer, 200); }
    QColor accent() const { return m_theme->primary; }
    QColor danger() const { return m_theme->error; }
    QColor canvas() const { return m_theme->surface; }

    ChatTextStyle body() const { return style(15, 400, m_theme->onSurface, 1.7); }
    ChatTextStyle caption() const { return style(11, 400, m_theme->onSurfaceVariant, 1.4); }
    ChatTextStyle meta() const { return style(10.5, 400, m_theme->onSurfaceVariant); }
    ChatTextStyle title() const { return style(15.5, 800, m_theme->onSurface); }

    /// The greatest width of a bubble in a window of that width.
    Q_INVOKABLE static qreal maxBubbleWidth(qreal windowWidth);
    /// Whether a panel fits beside the conversation.
    Q_INVOKABLE static bool isWide(qreal windowWidth) { return windowWidth >= 900; }

    const QColor success { "#11C68A" };
    const QColor warning { "#F59E0B" };

Q_SIGNALS:
    void changed();

private:
    ChatTextStyle style(qreal size, int weight, const QColor& color, qreal lineHeight = 0) const;

    std::shared_ptr<Theme> m_theme;
};

}

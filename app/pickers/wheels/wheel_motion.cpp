/*
 * Moves a wheel by rolling or jumping, and follows steps, typing and the owner's choice. m_row is
 * the row it heads for, which on a looping wheel may lie beyond the list, and m_position is where
 * it stands meanwhile. Steps and typing emit picked(); a choice set by the owner doesn't.
 */
#include "pickers/wheels/wheel_motion.h"

#include "core/design/theme.h"

#include <QPointF>

namespace palindorvex::pickers {

namespace {

const QEasingCurve& followingCurve()
{
    static const QEasingCurve curve = [] {
        QEasingCurve curve(QEasingCurve::BezierSpline);
        curve.addCubicBezierSegment({ 0.22, 1 }, { 0.36, 1 }, { 1, 1 });
        return curve;
    }();
    return curve;
}

/// The number in a typed text, in the digits of any language; nothing when it is no number.
std::optional<int> typedNumber(const QString& typed)
{
    QString digits;
    // Signs and letters are refused, and digits of other scripts become plain ones. An empty or
    // too large number fails in toInt() below.
    for (const QChar character : typed.trimmed()) {
        if (character.digitValue() < 0)
            return std::nullopt;
        digits += QString::number(character.digitValue());
    }
    bool isNumber = false;
    const int number = digits.toInt(&isNumber);
    return isNumber ? std::optional(number) : std::nullopt;
}

}

WheelMotion::WheelMotion()
{
    connect(&m_rolling, &QVariantAnimation::valueChanged, this, [this](const QVariant& position) {
        m_position = position.toReal();
        Q_EMIT moved();
    });
}

void WheelMotion::setChoice(const WheelChoice& choice)
{
    // Compared before m_choice is replaced. Other rows make the old position meaningless, so the
    // wheel jumps.
    const bool hasSameRows = choice.first == m_choice.first && choice.texts == m_choice.texts;
    m_choice = choice;
    const int index = choice.current - choice.first;
    if (!hasSameRows)
        jump(index);
    else if (index != choice.indexOf(m_row))
        roll(m_row - choice.indexOf(m_row) + index, 250, followingCurve());
}

void WheelMotion::step(int rows)
{
    if (m_choice.text(m_row + rows).isEmpty())
        return;
    // m_row changes at once, so quick steps add up even while the wheel still rolls.
    roll(m_row + rows, 150, QEasingCurve::OutCubic);
    Q_EMIT picked(number());
}

void WheelMotion::startTyping()
{
    m_isTyping = true;
    m_typed.clear();
    m_numberBeforeTyping = number();
    Q_EMIT typingChanged();
}

bool WheelMotion::takeKey(const QString& key)
{
    if (!typedNumber(key))
        return false;
    // This must come before type(), which falls back on the number remembered here.
    startTyping();
    type(key);
    return true;
}

void WheelMotion::type(const QString& typed)
{
    m_typed = typed;
    Q_EMIT typingChanged();
    const auto entered = typedNumber(typed);
    const bool isOffered = entered && *entered >= m_choice.first && *entered <= m_choice.last();
    // On a wheel up to 23, typing "4" moves to 4, and "45" returns to the number from before.
    const int wanted = isOffered ? *entered : m_numberBeforeTyping;
    if (wanted == number())
        return;
    jump(m_row - m_choice.indexOf(m_row) + wanted - m_choice.first);
    Q_EMIT picked(number());
}

void WheelMotion::endTyping()
{
    // This is called twice: the text field also ends the typing when it loses the keyboard as it
    // closes.
    if (std::exchange(m_isTyping, false))
        Q_EMIT typingChanged();
}

void WheelMotion::roll(int row, int milliseconds, const QEasingCurve& curve)
{
    const int duration = Container::current().read(themeProvider)->duration(milliseconds);
    if (duration == 0)
        return jump(row);
    m_row = row;
    m_rolling.stop();
    m_rolling.setDuration(duration);
    m_rolling.setEasingCurve(curve);
    // Starting from the present position lets a new roll take over from a running one without a
    // leap.
    m_rolling.setStartValue(m_position);
    m_rolling.setEndValue(qreal(row));
    m_rolling.start();
}

void WheelMotion::jump(int row)
{
    // A roll still running would overwrite the position.
    m_rolling.stop();
    m_row = row;
    m_position = row;
    Q_EMIT moved();
}

}

#include "core/motion/loop_builder.h"

#include "core/design/theme.h"

namespace palindorvex {

LoopBuilder::LoopBuilder()
{
    m_clock.setStartValue(0.0);
    m_clock.setEndValue(1.0);
    m_clock.setLoopCount(-1);
    connect(&m_clock, &QVariantAnimation::valueChanged, this, &LoopBuilder::tick);
    connect(&m_sight, &Sight::changed, this, &LoopBuilder::follow);
    connect(Container::current().read(themeProvider).get(), &Theme::motionChanged, this,
        &LoopBuilder::motionChanged);
}

bool LoopBuilder::reduceMotion() const
{
    return Container::current().read(themeProvider)->reducedMotion();
}

void LoopBuilder::setRunning(bool isRunning)
{
    if (isRunning == m_isRunning)
        return;
    m_isRunning = isRunning;
    m_clock.stop();
    follow();
    Q_EMIT runningChanged();
    Q_EMIT ticked();
}

void LoopBuilder::tick()
{
    if (m_rounds > 0 && m_clock.currentLoop() + m_clock.currentValue().toReal() >= m_rounds)
        setRunning(false);
    else
        Q_EMIT ticked();
}

void LoopBuilder::componentComplete()
{
    QQuickItem::componentComplete();
    follow();
}

void LoopBuilder::follow()
{
    // QML may set `period` after `running`: the clock starts once all properties are there.
    const bool moves = isComponentComplete() && m_isRunning && m_sight.isSeen();
    if (moves && m_clock.state() == QAbstractAnimation::Stopped) {
        m_clock.setDuration(reduceMotion() ? qRound(1.8 * m_period) : m_period);
        m_clock.start();
    } else if (moves) {
        m_clock.resume();
    } else if (m_clock.state() == QAbstractAnimation::Running) {
        m_clock.pause();
    }
}

}

#pragma once

#include "core/motion/sight.h"

#include <QQuickItem>
#include <QVariantAnimation>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// The clock of a drawing that moves again and again. Its `t` runs from 0 to 1, over and over,
/// while it is `running` and somebody sees it; it rests at 0 otherwise.
///
///     LoopBuilder {
///         id: loop
///         period: 3400
///         running: rule.isOn
///         StreamLine { progress: loop.t }
///     }
///
/// Where the user asks for less motion, the clock is slower, and `reduceMotion` lets the drawing be
/// calmer.
class LoopBuilder : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int period MEMBER m_period)
    /// After how many rounds, such as 4.7, it stops `running` by itself; without end when it is 0.
    Q_PROPERTY(qreal rounds MEMBER m_rounds)
    Q_PROPERTY(bool running READ isRunning WRITE setRunning NOTIFY runningChanged)
    Q_PROPERTY(qreal t READ t NOTIFY ticked)
    Q_PROPERTY(bool reduceMotion READ reduceMotion NOTIFY motionChanged)

public:
    LoopBuilder();

    bool isRunning() const { return m_isRunning; }
    void setRunning(bool isRunning);
    qreal t() const { return m_isRunning ? m_clock.currentValue().toReal() : 0; }
    bool reduceMotion() const;

protected:
    void componentComplete() override;

Q_SIGNALS:
    void runningChanged();
    void ticked();
    void motionChanged();

private:
    void follow();
    void tick();

    int m_period = 1000;
    qreal m_rounds = 0;
    bool m_isRunning = false;
    QVariantAnimation m_clock { this };
    Sight m_sight { *this };
};

}

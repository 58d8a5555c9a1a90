#pragma once

#include "pickers/wheels/wheel_choice.h"

#include <QVariantAnimation>

namespace palindorvex::pickers {

/// Where a wheel stands, and its way there.
///
/// The person's choice is reported at once, not when the movement has ended: whoever saves right
/// after it saves what was chosen.
class WheelMotion : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::pickers::WheelChoice choice READ choice WRITE setChoice NOTIFY moved)
    Q_PROPERTY(int row READ row NOTIFY moved)
    /// Between two rows while the wheel moves.
    Q_PROPERTY(qreal position READ position NOTIFY moved)
    Q_PROPERTY(int number READ number NOTIFY moved)
    Q_PROPERTY(bool isTyping READ isTyping NOTIFY typingChanged)
    /// What has been typed so far.
    Q_PROPERTY(QString typed READ typed NOTIFY typingChanged)

public:
    WheelMotion();

    const WheelChoice& choice() const { return m_choice; }
    /// Rolls to the owner's number; a wheel with other rows is simply there.
    void setChoice(const WheelChoice& choice);

    int row() const { return m_row; }
    qreal position() const { return m_position; }
    int number() const { return m_choice.first + m_choice.indexOf(m_row); }
    bool isTyping() const { return m_isTyping; }
    const QString& typed() const { return m_typed; }

    Q_INVOKABLE void step(int rows);
    Q_INVOKABLE void startTyping();
    /// A digit that was pressed on the wheel starts the typing; any other key is not taken.
    Q_INVOKABLE bool takeKey(const QString& key);
    /// Takes what has been typed so far, so that it counts whatever is pressed next. What is no
    /// number, or not offered, brings back the number from before.
    Q_INVOKABLE void type(const QString& typed);
    Q_INVOKABLE void endTyping();

Q_SIGNALS:
    void moved();
    void typingChanged();
    /// The person chose another number.
    void picked(int number);

private:
    void roll(int row, int milliseconds, const QEasingCurve& curve);
    void jump(int row);

    WheelChoice m_choice;
    int m_row = 0;
    qreal m_position = 0;
    QVariantAnimation m_rolling;
    bool m_isTyping = false;
    QString m_typed;
    int m_numberBeforeTyping = 0;
};

}

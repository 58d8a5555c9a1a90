#pragma once

#include "pickers/wheels/wheel_choice.h"

#include <QVariantAnimation>

namespace palindorvex::pickers {

/// The position of a wheel, and its movement.
///
/// `picked` comes at once, and not when the movement has ended: whoever saves right after a choice
/// saves what was chosen.
class WheelMotion : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::pickers::WheelChoice choice READ choice WRITE setChoice NOTIFY moved)
    Q_PROPERTY(int row READ row NOTIFY moved)
    /// The row in the middle of the wheel, with a fraction while the wheel moves.
    Q_PROPERTY(qreal position READ position NOTIFY moved)
    Q_PROPERTY(int number READ number NOTIFY moved)
    Q_PROPERTY(bool isTyping READ isTyping NOTIFY typingChanged)
    /// The text that has been typed so far.
    Q_PROPERTY(QString typed READ typed NOTIFY typingChanged)

public:
    WheelMotion();

    const WheelChoice& choice() const { return m_choice; }
    /// Rolls to the owner's number. A wheel with other rows than before stands there at once.
    void setChoice(const WheelChoice& choice);

    int row() const { return m_row; }
    qreal position() const { return m_position; }
    int number() const { return m_choice.first + m_choice.indexOf(m_row); }
    bool isTyping() const { return m_isTyping; }
    const QString& typed() const { return m_typed; }

    Q_INVOKABLE void step(int rows);
    Q_INVOKABLE void startTyping();
    /// Starts the typing when the pressed key is a digit; false for any other key.
    Q_INVOKABLE bool takeKey(const QString& key);
    /// Moves the wheel to the number that has been typed so far, so that it counts whatever the
    /// user presses next. A text that is no number of this wheel brings back the number from
    /// before.
    Q_INVOKABLE void type(const QString& typed);
    Q_INVOKABLE void endTyping();

Q_SIGNALS:
    void moved();
    void typingChanged();
    /// The user has chosen another number.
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

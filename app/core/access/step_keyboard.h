#pragma once

#include <QPointer>
#include <QQuickItem>

namespace palindorvex {

/// One step of a task, and where the keyboard is when the step opens: in the text that is to be
/// written there, which says so by `focus: true`, or else in the step itself. From there Enter goes
/// on to the next step, and Tab leads to the first control or, of several answers, to the chosen
/// one.
///
///     StepKeyboard { isOn: setup.step === 2; onEntered: setup.goOn(); … }
class StepKeyboard : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    /// Whether the task has come to this step, which then takes the keyboard as soon as it can be
    /// used.
    Q_PROPERTY(bool isOn READ isOn WRITE setOn NOTIFY changed)

public:
    explicit StepKeyboard(QQuickItem* parent = nullptr);

    /// The innermost step around the item; null when there is none.
    static StepKeyboard* around(QQuickItem* item);

    bool isOn() const { return m_isOn; }
    void setOn(bool isOn);

Q_SIGNALS:
    void entered();
    void changed();

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void keyPressEvent(QKeyEvent* event) override;

private:
    void beginOnceUsable();
    void begin();

    QPointer<QQuickItem> m_text;
    bool m_isOn = false;
    bool m_awaitsKeyboard = false;
    bool m_hasBegun = false;
};

}

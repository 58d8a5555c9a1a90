#pragma once

#include <QPointer>
#include <QQuickItem>

namespace palindorvex {

/// One step of a task, and where the keyboard is when it opens: in the text that is to be written
/// there, which says so by `focus: true`, or else in the step itself. Enter goes on from there, and
/// Tab leads to the first control or, of several answers, to the chosen one.
///
///     StepKeyboard { isOn: setup.step === 2; isBusy: setup.isSending; onEntered: setup.goOn(); … }
///
/// Nobody answers by Enter what only the mouse has pressed.
class StepKeyboard : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    /// The task has come to it, and it takes the keyboard, unless another page is over it.
    Q_PROPERTY(bool isOn READ isOn WRITE setOn NOTIFY changed)
    /// It has no controls yet.
    Q_PROPERTY(bool isInTheMaking READ isInTheMaking WRITE setInTheMaking NOTIFY changed)
    /// What was entered is on its way. What is written meanwhile is for the next step.
    Q_PROPERTY(bool isBusy READ isBusy WRITE setBusy NOTIFY changed)
    /// A run of quick Enters that leads through the steps does nothing here, until it pauses.
    Q_PROPERTY(bool endsRun MEMBER m_endsRun NOTIFY changed)

public:
    explicit StepKeyboard(QQuickItem* parent = nullptr);

    /// The innermost step around the item; null when there is none.
    static StepKeyboard* around(QQuickItem* item);

    bool isOn() const { return m_isOn; }
    void setOn(bool isOn);
    bool isInTheMaking() const { return m_isInTheMaking; }
    void setInTheMaking(bool isInTheMaking);
    bool isBusy() const { return m_isBusy; }
    void setBusy(bool isBusy);
    bool endsRun() const { return m_endsRun; }

    /// Whether it was busy since it came on or was last asked, and has not led on.
    bool forgetBusy() { return std::exchange(m_wasBusy, m_isBusy); }
    /// Keys would come too early.
    bool keepsKeysWaiting() const { return m_isBusy || m_awaitsKeyboard; }
    /// Whether Enter is for the step, and not for the control that has the keyboard.
    bool takesEnter(const QQuickItem& focused) const;

Q_SIGNALS:
    void entered();
    void changed();

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void keyPressEvent(QKeyEvent* event) override;

private:
    void begin();
    void beginOnceThere();
    void takeKeyboard();

    QPointer<QQuickItem> m_text;
    bool m_isOn = false;
    bool m_isInTheMaking = false;
    bool m_isBusy = false;
    bool m_wasBusy = false;
    bool m_awaitsKeyboard = false;
    bool m_hasBegun = false;
    bool m_endsRun = false;
};

}

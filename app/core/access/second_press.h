#pragma once

#include <QPointer>
#include <QQuickItem>

class QKeyEvent;
class QMouseEvent;
class QQuickWindow;

namespace palindorvex {

class StepKeyboard;

/// Many people double-click on buttons. When the first press has closed, moved, left or covered
/// what it hit, the second one would press something else in its place, such as the row below a
/// sheet; when it has opened or switched something, the second one would take that back: it does
/// nothing. A button with the property `leadsOn` stays for the next step, and leads on once. Nor
/// does a second Enter when the first one has closed what it was for, or has led to a step
/// that ends a run.
class SecondPress : public QObject {
    Q_OBJECT

public:
    /// One for the whole program.
    explicit SecondPress(QObject* parent);

    bool eventFilter(QObject* receiver, QEvent* event) override;

private:
    bool onKey(const QQuickWindow& window, QKeyEvent& key);
    bool isSecondEnter(const QQuickWindow& window, const QKeyEvent& press) const;
    void rememberKey(const QQuickWindow& window, const QKeyEvent& press);
    void remember(const QQuickWindow& window, const QMouseEvent& release);
    bool isSecond(const QMouseEvent& press) const;
    /// What took the last press doesn't lie there any more, or not uppermost.
    bool hasGone(const QQuickWindow& window, QPointF place) const;
    /// It would do something else now.
    bool meansAnother() const;

    /// What took the last press; null when it is gone, or when nothing did.
    QPointer<QQuickItem> m_pressed;
    bool m_hasPressed = false;
    QVariantList m_meaning;
    /// What was open over the page then.
    QObject* m_popup = nullptr;
    QPointF m_place;
    quint64 m_time = 0;
    /// The press that is under way reaches nobody, until it ends.
    bool m_isHeldBack = false;

    /// Where the last key went, if that was over the page.
    QPointer<QObject> m_keyPopup;
    bool m_wasInPopup = false;
    QPointer<StepKeyboard> m_keyStep;
    int m_key = 0;
    quint64 m_keyTime = 0;
    bool m_isKeyHeldBack = false;
};

}

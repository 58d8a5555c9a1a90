#pragma once

#include <QBasicTimer>
#include <QElapsedTimer>
#include <QPointer>
#include <QQuickItem>

#include <optional>

class QQuickWindow;

namespace palindorvex {

/// What has only just come under the mouse or the keys takes no press: a row that has moved up, a
/// button that says something else by now, a question that opens by itself. Nobody decides and
/// presses within so short a time: it was meant for what was there before.
///
/// What the user's own key, wheel or press has brought takes the next press at once, but for the
/// place of that press itself: there, the next one was for the same thing. So does a page or menu
/// that it has led to, however long that took, and what lies elsewhere in a window of another size.
class Newcomers : public QObject {
    Q_OBJECT

public:
    /// One for the whole program.
    explicit Newcomers(QObject* parent);

    /// Whether a press there would reach nobody.
    bool takesNoPress(QQuickWindow& window, QPointF place);
    /// Whether Enter or a blank would, at what has the keyboard.
    bool takesNoEnter(QQuickWindow& window);

    bool eventFilter(QObject* receiver, QEvent* event) override;

    /// As it could be pressed at some moment.
    struct Control {
        QPointer<QQuickItem> item;
        QString words;
        bool isChecked = false;
        QRectF place;

        bool operator==(const Control&) const = default;
        /// For whoever presses there.
        bool isSameAs(const Control& former) const;
    };

protected:
    void timerEvent(QTimerEvent* event) override;

private:
    /// What was in the window until lately.
    struct Former {
        QList<Control> controls;
        QElapsedTimer sinceReplaced;
        /// Of the press that has replaced it, if any.
        std::optional<QPointF> pressPlace;
    };

    void watch(QQuickWindow& window);
    void lookSoon();
    void look();
    void replace(QList<Control> controls);
    void act(std::optional<QPointF> pressPlace);
    bool hasActed() const;

    QPointer<QQuickWindow> m_window;
    QMetaObject::Connection m_painting;
    QBasicTimer m_looks;

    /// The uppermost first.
    QList<Control> m_controls;
    QList<Former> m_formers;
    Control m_focused;
    QElapsedTimer m_sinceFocusMoved;

    /// What the user has done last. A busy program may look long after.
    bool m_hasActedSince = false;
    QElapsedTimer m_sinceAct;
    std::optional<QPointF> m_pressPlace;
    /// It leads to a page that isn't there yet, or to a menu that is still opening.
    bool m_isAwaited = false;
    /// The press that is under way reaches nobody, until it ends.
    bool m_isHeldBack = false;
};

}

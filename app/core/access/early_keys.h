#pragma once

#include <QBasicTimer>
#include <QPointer>
#include <QQuickItem>

class QKeyEvent;
class QQuickWindow;

namespace palindorvex {

/// Whoever opens a page and types at once is faster than the page. EarlyKeys keeps what is typed
/// while the page around it is still being made or loaded, and hands it on, in its order, when the
/// page's text has the keyboard. When the user goes to another page meanwhile, the keys are
/// dropped.
///
///     FocusScope { EarlyKeys { } Loader { focus: true; asynchronous: true; … } }
class EarlyKeys : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT

public:
    using QQuickItem::QQuickItem;

    bool eventFilter(QObject* receiver, QEvent* event) override;

protected:
    void componentComplete() override;
    void timerEvent(QTimerEvent* event) override;

private:
    void followPage();
    bool isPageUnfinished() const;
    bool keeps(const QKeyEvent& key) const;
    void handOn(const QKeyEvent& key);

    /// The window whose keys are watched; null while the page doesn't have the keyboard.
    QPointer<QQuickWindow> m_window;
    QList<std::shared_ptr<QKeyEvent>> m_keys;
    QBasicTimer m_looks;
    bool m_isHandingOn = false;
};

}

#pragma once

#include <QObject>
#include <QPointer>

class QQuickItem;
class QQuickWindow;

namespace palindorvex {

/// Tells whether an item can be seen: it can't while it is hidden, scrolled away, behind a dialog
/// or sheet, or in a window that is minimised or behind others. Animations stop meanwhile.
class Sight : public QObject {
    Q_OBJECT

public:
    explicit Sight(QQuickItem& item);

    bool isSeen() const { return m_isSeen; }

Q_SIGNALS:
    void changed();

protected:
    bool eventFilter(QObject* window, QEvent* event) override;

private:
    void follow(QQuickWindow* window);
    void look();

    QQuickItem& m_item;
    QPointer<QQuickWindow> m_window;
    bool m_isSeen = false;
};

}

#pragma once

#include <QElapsedTimer>
#include <QPointer>
#include <QQuickItem>

#include <map>

namespace palindorvex {

/// What is taken out of a page while it has the keyboard, as a row by its own button, leaves it to
/// its neighbour. Otherwise Tab would begin anew, somewhere else.
class FocusHeir : public QObject {
    Q_OBJECT

public:
    /// One for the whole program.
    explicit FocusHeir(QObject* parent);

    /// The second Enter of somebody impatient was meant for what has gone.
    bool eventFilter(QObject* heir, QEvent* event) override;

private:
    /// The control that had the keyboard last.
    struct Last {
        /// With what it stood in.
        QList<QPointer<QQuickItem>> control;
        QByteArray kind;
        QPointF place;
    };

    void follow(QObject* focused);
    void handOn(const Last& last);
    /// What the control was taken out of; null when it is still there, or went with its page.
    static QQuickItem* leftPlace(const Last& last);

    /// In each popup, and in the page below them: a question may come before the removal.
    std::map<const QObject*, Last> m_last;
    QMetaObject::Connection m_painting;
    QElapsedTimer m_sinceHandedOn;
};

}

#pragma once

#include <QPointer>
#include <QQuickItem>

#include <map>

class QQmlContext;

namespace palindorvex {

/// Finds a new place for the keyboard when the control that has it disappears, as the "remove"
/// button of a row does together with its row. The keyboard goes to the same button of the nearest
/// row; where there is none, to the text that had it before; otherwise to the item in which the
/// control stood, from where Tab goes on. It never goes to a different button, since the next key
/// would press what nobody has chosen.
class FocusHeir : public QObject {
    Q_OBJECT

public:
    /// The program has one FocusHeir, which applyLook() makes.
    explicit FocusHeir(QObject* parent);

private:
    /// An item, with the facts about it that are needed once it has been destroyed.
    struct Known {
        QPointer<QQuickItem> item;
        QByteArray type;
        /// The QML context of the item: each row of a list has its own, while buttons beside each
        /// other share one.
        const QQmlContext* context;
    };
    /// The control that had the keyboard last.
    struct Last {
        /// The control and all items around it, the innermost first.
        QList<Known> chain;
        QPointF place;
        /// The text that had the keyboard last, be it that control or an earlier one.
        QPointer<QQuickItem> text;
    };

    void follow(QObject* focused);
    void handOn(const Last& last);

    /// The last control of each popup, and of the page, whose key is null. They are kept apart
    /// because a question often opens before something is removed.
    std::map<const QObject*, Last> m_last;
    QMetaObject::Connection m_painting;
};

}

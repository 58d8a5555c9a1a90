#pragma once

#include <QPointer>
#include <QQuickItem>

#include <map>

class QQmlContext;

namespace palindorvex {

/// Takes the keyboard on when a control goes while it has it, as a row does with its own "remove":
/// to the same button of the neighbouring row, or else to the text that had the keyboard before, or
/// else to what the control stood in, from where Tab goes on. Never to another button: the next key
/// would press what nobody has chosen.
class FocusHeir : public QObject {
    Q_OBJECT

public:
    /// One for the whole program.
    explicit FocusHeir(QObject* parent);

private:
    /// An item, and what is asked about it once it has gone.
    struct Known {
        QPointer<QQuickItem> item;
        QByteArray type;
        /// Each row of a list has one of its own. Buttons that stand beside each other share one.
        const QQmlContext* context;
    };
    /// The control that had the keyboard last.
    struct Last {
        /// The control, and all that it stood in.
        QList<Known> chain;
        QPointF place;
        /// The text that had the keyboard last, be it that control or an earlier one.
        QPointer<QQuickItem> text;
    };

    void follow(QObject* focused);
    void handOn(const Last& last);

    /// For each popup, and for the page below them: a question may come before the removal.
    std::map<const QObject*, Last> m_last;
    QMetaObject::Connection m_painting;
};

}

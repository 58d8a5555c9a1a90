#pragma once

#include <QBasicTimer>
#include <QElapsedTimer>
#include <QPointer>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// Whether the item is a Loader that is still at work.
bool isLoading(const QQuickItem& item);
/// Whether nothing in the item is still being made, and no skeleton stands for a part of it.
bool isWhole(const QQuickItem& item);

/// Tells when something that is being made can be shown: as soon as it is whole, with nothing in it
/// that still loads. If that takes longer than people wait without a sign, it can be shown with its
/// skeletons.
///
/// Qt itself makes items in a small part of each frame while anything moves, be it a skeleton's
/// shimmer. As long as somebody waits here, most of the time goes into making them.
class Making : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// The item to wait for: a Loader, or any item that holds some. Null while there is nothing to
    /// wait for.
    Q_PROPERTY(QQuickItem* item MEMBER m_item WRITE setItem NOTIFY itemChanged)
    Q_PROPERTY(bool isReady READ isReady NOTIFY readyChanged)
    /// False while the item can be shown but still has skeletons.
    Q_PROPERTY(bool isWhole READ isWhole NOTIFY readyChanged)

public:
    using QObject::QObject;

    /// Begins to wait for the item. Call it again when the same item gets something else to hold.
    void setItem(QQuickItem* item);
    bool isReady() const { return m_isReady; }
    bool isWhole() const { return m_isWhole; }

Q_SIGNALS:
    void itemChanged();
    void readyChanged();

protected:
    void timerEvent(QTimerEvent* event) override;

private:
    void look();

    QPointer<QQuickItem> m_item;
    QBasicTimer m_looks;
    /// Runs from the moment at which the item itself is there, and only parts of it are missing.
    QElapsedTimer m_sinceMade;
    bool m_isReady = false;
    bool m_isWhole = false;
};

}

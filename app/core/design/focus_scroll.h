#pragma once

#include <QPointer>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// Keeps in sight what the keyboard reaches in something that scrolls: the control that Tab leads to,
/// and the line that is being written. Wheel and pointer scroll freely.
///
///     Flickable { id: page; FocusScroll { flickable: page } … }
class FocusScroll : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* flickable MEMBER m_flickable)

public:
    FocusScroll();

private Q_SLOTS:
    void show();

private:
    void follow(QObject* focused);
    QQuickItem* content() const;

    QQuickItem* m_flickable = nullptr;
    QPointer<QQuickItem> m_focused;
};

}

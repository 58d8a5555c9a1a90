#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

class QQuickItem;

namespace palindorvex {

/// Nothing needs it any more: whatever scrolls follows the keyboard by itself. It stays for the pages
/// that still name it.
class FocusScroll : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* flickable MEMBER m_flickable)

private:
    QQuickItem* m_flickable = nullptr;
};

}

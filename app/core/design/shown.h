#pragma once

#include <QObject>
#include <QtQml/qqml.h>

class QQuickItem;

namespace palindorvex {

/// Whether an item looks enabled, where that differs from whether it is. A page that is left takes
/// no input from then on, but nobody should see it turn grey on its way out. So looks follow this,
/// in place of `enabled`:
///
///     opacity: Shown.enabled ? 1 : 0.5
///
/// An item that goes out of sight as a whole says `Shown.keepsLook: true`.
class Shown : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Attached to items")
    QML_ATTACHED(Shown)
    Q_PROPERTY(bool enabled READ isEnabled NOTIFY enabledChanged)
    Q_PROPERTY(bool keepsLook MEMBER m_keepsLook NOTIFY keepsLookChanged)

public:
    explicit Shown(QQuickItem* item);

    static Shown* qmlAttachedProperties(QObject* item);

    bool isEnabled() const { return m_isEnabled; }
    bool keepsLook() const { return m_keepsLook; }

Q_SIGNALS:
    void enabledChanged();
    void keepsLookChanged();

private Q_SLOTS:
    void follow();

private:
    QQuickItem* m_item;
    bool m_isEnabled = true;
    bool m_keepsLook = false;
};

}

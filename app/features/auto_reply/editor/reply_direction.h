#pragma once

#include <QPointer>
#include <QQuickItem>

namespace palindorvex::auto_reply {

/// A reply runs as its own words do. The place for a person's name, which is written in Latin
/// letters, would turn a Persian line around that begins with it.
class ReplyDirection : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// A TextArea.
    Q_PROPERTY(QQuickItem* field READ field WRITE setField NOTIFY changed)

public:
    using QObject::QObject;

    QQuickItem* field() const { return m_field; }
    void setField(QQuickItem* field);

Q_SIGNALS:
    void changed();

private Q_SLOTS:
    void follow();

private:
    QPointer<QQuickItem> m_field;
};

}

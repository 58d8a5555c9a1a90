#pragma once

#include <QPointer>
#include <QQuickItem>

namespace palindorvex {

/// Lets a TextField read as a title does, and a TextArea as what somebody wrote. By itself, an
/// emoji at the beginning would turn round what comes after it.
class FieldDirection : public QObject {
    Q_OBJECT
    QML_ELEMENT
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

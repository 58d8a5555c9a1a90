#pragma once

#include <QPointer>
#include <QQuickItem>

namespace palindorvex {

/// Keeps a text field to a number of characters as people see them. What is too much of an entry is
/// taken back, wherever in the text it was made.
class CharacterLimit : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// A TextField or a TextArea.
    Q_PROPERTY(QQuickItem* field READ field WRITE setField NOTIFY changed)
    Q_PROPERTY(int most MEMBER m_most NOTIFY changed)
    /// "85 / 100" from four fifths of the limit on, before that empty.
    Q_PROPERTY(QString counter READ counter NOTIFY changed)

public:
    using QObject::QObject;

    QQuickItem* field() const { return m_field; }
    void setField(QQuickItem* field);
    QString counter() const;

Q_SIGNALS:
    void changed();

private Q_SLOTS:
    void follow();

private:
    QString text() const;
    void trim();

    QPointer<QQuickItem> m_field;
    int m_most = 0;
};

}

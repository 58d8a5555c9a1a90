#pragma once

#include <QPointer>
#include <QQuickItem>

namespace palindorvex {

/// Limits a text field to a number of characters, counted as people see them. What an entry has too
/// much is removed where it was entered, and not at the end of the text.
class CharacterLimit : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// The TextField or TextArea that is limited.
    Q_PROPERTY(QQuickItem* field READ field WRITE setField NOTIFY changed)
    Q_PROPERTY(int most MEMBER m_most NOTIFY changed)
    /// The length so far, such as "85 / 100"; empty below four fifths of the limit.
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

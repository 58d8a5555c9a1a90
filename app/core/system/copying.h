#pragma once

#include <QObject>
#include <QTimer>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// Copies the text and tells the user `done`, or that the clipboard did not take it.
void copyAndTell(const QString& text, const QString& done);

/// Copies a value to the clipboard; `isCopied` stays true for two seconds after that.
class Copying : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString value READ value WRITE setValue NOTIFY changed)
    Q_PROPERTY(bool isCopied READ isCopied NOTIFY changed)
    Q_PROPERTY(bool hasFailed READ hasFailed NOTIFY changed)

public:
    explicit Copying(QObject* parent = nullptr);

    const QString& value() const { return m_value; }
    void setValue(const QString& value);
    bool isCopied() const { return m_copied.isActive(); }
    bool hasFailed() const { return m_hasFailed; }

    Q_INVOKABLE void copy();

Q_SIGNALS:
    void changed();

private:
    QString m_value;
    QTimer m_copied;
    bool m_hasFailed = false;
};

}

#pragma once

#include "core/rich_text/rich_text_controller.h"

#include <QPointer>
#include <QValidator>

namespace palindorvex::editor {

/// A link being written: its text stands for what was selected when it was begun. What is wrong
/// shows only when it is handed in.
class LinkForm : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// What the fields hold at first.
    Q_PROPERTY(QString text READ text NOTIFY begun)
    Q_PROPERTY(QString address READ address NOTIFY begun)
    Q_PROPERTY(QString textError MEMBER m_textError NOTIFY checked)
    Q_PROPERTY(QString addressError MEMBER m_addressError NOTIFY checked)

public:
    Q_INVOKABLE void begin(palindorvex::RichTextController* controller);
    /// Writes the link into the document; false when something is wrong.
    Q_INVOKABLE bool submit(const QString& text, const QString& address);

    QString text() const { return m_text; }
    QString address() const { return {}; }

Q_SIGNALS:
    void begun();
    void checked();

private:
    bool check(const QString& text, const QString& address);

    QPointer<RichTextController> m_controller;
    TextSelection m_selection;
    QString m_text;
    QString m_textError;
    QString m_addressError;
};

/// Drops every blank, wherever it is typed or pasted.
class NoBlanks : public QValidator {
    Q_OBJECT
    QML_ELEMENT

public:
    State validate(QString& text, int& caret) const override;
};

}

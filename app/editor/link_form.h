#pragma once

#include "core/rich_text/rich_text_controller.h"

#include <QPointer>
#include <QValidator>

namespace palindorvex::editor {

/// The form for a link, whose text takes the place of what was selected when the form was opened.
/// Errors show only after the user has pressed the button.
class LinkForm : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// The selected text, with which the text field begins.
    Q_PROPERTY(QString text READ text NOTIFY begun)
    Q_PROPERTY(QString textError MEMBER m_textError NOTIFY checked)
    Q_PROPERTY(QString addressError MEMBER m_addressError NOTIFY checked)

public:
    Q_INVOKABLE void begin(palindorvex::RichTextController* controller);
    /// Writes the link into the document; false when text or address is wrong.
    Q_INVOKABLE bool submit(const QString& text, const QString& address);

    QString text() const { return m_text; }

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

/// Removes every blank that is typed or pasted into a field.
class NoBlanks : public QValidator {
    Q_OBJECT
    QML_ELEMENT

public:
    State validate(QString& text, int& caret) const override;
};

}

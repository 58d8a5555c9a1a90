#pragma once

#include "features/news/text/news_template_controller.h"

#include <QPointer>

namespace palindorvex::news {

/// The dialog's form for a link, which takes the place of what was selected when the dialog opened.
/// Errors show only once the user presses "insert".
class TemplateLinkForm : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// The text with which the link begins: what was selected.
    Q_PROPERTY(QString text MEMBER m_text NOTIFY begun)
    Q_PROPERTY(QString textError MEMBER m_textError NOTIFY checked)
    Q_PROPERTY(QString addressError MEMBER m_addressError NOTIFY checked)

public:
    Q_INVOKABLE void begin(palindorvex::news::NewsTemplateController* controller);
    /// Inserts a link to the story itself. False when something is wrong.
    Q_INVOKABLE bool linkStory(const QString& text);
    Q_INVOKABLE bool linkAddress(const QString& text, const QString& address);

Q_SIGNALS:
    void begun();
    void checked();

private:
    bool submit(const QString& text, const QString& address, const QString& addressError);

    QPointer<NewsTemplateController> m_controller;
    TextSelection m_selection;
    QString m_text;
    QString m_textError;
    QString m_addressError;
};

}

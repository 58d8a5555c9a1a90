#pragma once

#include "features/news/text/news_template_controller.h"

#include <QPointer>

namespace palindorvex::news {

/// A link being written into a template, in place of what was selected when it was begun. What is
/// wrong shows only when it is handed in.
class TemplateLinkForm : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// What the field for the link's text holds at first.
    Q_PROPERTY(QString text MEMBER m_text NOTIFY begun)
    Q_PROPERTY(QString textError MEMBER m_textError NOTIFY checked)
    Q_PROPERTY(QString addressError MEMBER m_addressError NOTIFY checked)

public:
    Q_INVOKABLE void begin(palindorvex::news::NewsTemplateController* controller);
    /// Leads to the story itself; false when something is wrong.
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

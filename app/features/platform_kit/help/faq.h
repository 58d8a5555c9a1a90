#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

/// A question about connecting a messenger, with its answer line by line.
struct Faq {
    Q_GADGET
    QML_VALUE_TYPE(faq)
    Q_PROPERTY(QString question MEMBER question)
    Q_PROPERTY(QStringList answer MEMBER answer)
public:
    QString question;
    QStringList answer;
    bool operator==(const Faq&) const = default;
};

/// The questions about one messenger, in the language of the application; none for a messenger
/// without help.
///
/// They stand in NAME.md beside this file: each question behind "# ", then the lines of its answer.
/// Each text is in English, and in the next line in Persian.
QList<Faq> faqs(const QString& messenger);

/// Gives the questions to QML.
class PlatformFaqs : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QList<palindorvex::platform_kit::Faq> of(const QString& messenger)
    {
        return faqs(messenger);
    }
    Q_INVOKABLE static QString heading(const QString& messenger);
};

}

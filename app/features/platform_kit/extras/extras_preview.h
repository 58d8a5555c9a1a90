#pragma once

#include <QDateTime>
#include <QObject>
#include <QtQml/qqmlregistration.h>

// How a signature or a replacement will look in the message.
namespace palindorvex::platform_kit {

/// The date and the time as the service writes them into a message: "1403/01/02" and "09:05".
QString previewDate(const QDateTime& now = QDateTime::currentDateTimeUtc());
QString previewTime(const QDateTime& now = QDateTime::currentDateTimeUtc());
/// The text with {date}, {jdate} and {time} filled in.
QString fillVariables(QString text, const QDateTime& now = QDateTime::currentDateTimeUtc());

/// The markdown as HTML for a Text, with its variables filled in.
QString previewHtml(const QString& markdown);

class MarkdownPreviews : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// The words of a preview, for a screen reader.
    Q_INVOKABLE static QString spoken(const QString& html);
};

}

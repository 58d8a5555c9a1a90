#pragma once

#include <QDateTime>
#include <QObject>
#include <QtQml/qqmlregistration.h>

// How a signature or a replacement will look in the message.
namespace palindorvex::platform_kit {

/// As the service writes them when it sends: "1403/01/02" and "09:05".
QString previewDate(const QDateTime& now = QDateTime::currentDateTimeUtc());
QString previewTime(const QDateTime& now = QDateTime::currentDateTimeUtc());
/// The text with {date}, {jdate} and {time} filled in.
QString fillVariables(QString text, const QDateTime& now = QDateTime::currentDateTimeUtc());

/// The markdown as a Text of rich text shows it, with its variables filled in.
QString previewHtml(const QString& markdown);

/// For MarkdownPreview.
class MarkdownPreviews : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// What a screen reader says of it.
    Q_INVOKABLE static QString spoken(const QString& html);
};

}

#pragma once

#include "features/news/records/news_offer.h"

#include <QColor>
#include <QObject>
#include <QtQml/qqmlregistration.h>

// Shows a watch's template as the message that the service would make of it.
namespace palindorvex::news {

/// The template with values in place of its fields. A clock emoji that is left alone on its line,
/// because the time was empty, goes too, and so do empty lines at both ends.
QString renderNewsTemplate(const QString& stored, const NewsTexts& values);

/// The values of an invented story, as if the watch with this name and these keywords had found it.
NewsTexts newsSampleValues(const QString& watch, const QStringList& keywords);

/// The name of a ready-made template for users. One that this version doesn't know shows its key.
QString newsPresetName(const QString& preset);

/// A message with its fields filled in, as HTML for a Text item.
QString newsMessageHtml(const QString& message, const QColor& color, const QColor& linkColor);

/// A message with its fields filled in, without the marks for bold and the like, for screen
/// readers.
QString newsMessageWords(const QString& message);

/// Offers newsMessageHtml() and newsMessageWords() to QML.
class NewsMessage : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QString html(
        const QString& message, const QColor& color, const QColor& linkColor)
    {
        return newsMessageHtml(message, color, linkColor);
    }
    Q_INVOKABLE static QString words(const QString& message) { return newsMessageWords(message); }
};

}

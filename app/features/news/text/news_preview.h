#pragma once

#include "features/news/records/news_offer.h"

#include <QColor>
#include <QObject>
#include <QtQml/qqmlregistration.h>

// How a template looks once the service has filled it.
namespace palindorvex::news {

/// The template with values in place of its fields. A line whose time came out empty goes, and so
/// does what is empty around the text.
QString renderNewsTemplate(const QString& stored, const NewsTexts& values);

/// An invented story, found by this watch.
NewsTexts newsSampleValues(const QString& watch, const QStringList& keywords);

/// Of a ready-made template; one that is new to this version shows its own name.
QString newsPresetName(const QString& preset);

/// A filled message for a Text of rich text.
QString newsMessageHtml(const QString& message, const QColor& color, const QColor& linkColor);

/// The words of a filled message, for reading it aloud.
QString newsMessageWords(const QString& message);

/// The same for views.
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

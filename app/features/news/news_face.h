#pragma once

#include "features/news/records/news_offer.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::news {

/// An agency as a small picture: its logo, or a letter where there is none or it can't be loaded.
struct NewsFace {
    Q_GADGET
    QML_VALUE_TYPE(newsFace)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString logo MEMBER logo)
    Q_PROPERTY(QString letter MEMBER letter)
    Q_PROPERTY(QColor color MEMBER color)
public:
    QString name;
    /// Its address; empty without one.
    QString logo;
    QString letter;
    /// Of the letter.
    QColor color;
    bool operator==(const NewsFace&) const = default;
};
NewsFace newsFace(const QString& name, const QString& logo = {});
NewsFace newsFace(const NewsSource& source);

}

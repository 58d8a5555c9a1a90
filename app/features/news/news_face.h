#pragma once

#include "features/news/records/news_offer.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::news {

/// The picture of a news agency: its logo, or a letter if there is none or it can't be loaded.
struct NewsFace {
    Q_GADGET
    QML_VALUE_TYPE(newsFace)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString logo MEMBER logo)
    Q_PROPERTY(QString letter MEMBER letter)
    Q_PROPERTY(QColor color MEMBER color)
public:
    QString name;
    /// The address of the logo; empty if the agency has none.
    QString logo;
    QString letter;
    /// The colour of the letter, and of the ground behind it.
    QColor color;
    bool operator==(const NewsFace&) const = default;
};
NewsFace newsFace(const QString& name, const QString& logo = {});
NewsFace newsFace(const NewsSource& source);

}

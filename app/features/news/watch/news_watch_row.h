#pragma once

#include "features/news/news_face.h"
#include "features/news/news_state.h"

namespace palindorvex::news {

/// A fact about a watch in a few words, such as "On the hour", with its icon.
struct NewsFact {
    Q_GADGET
    QML_VALUE_TYPE(newsFact)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString text MEMBER text)
public:
    QString icon;
    QString text;
    bool operator==(const NewsFact&) const = default;
};

/// A watch as its card shows it.
struct NewsWatchRow {
    Q_GADGET
    QML_VALUE_TYPE(newsWatchRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(bool isActive MEMBER isActive)
    Q_PROPERTY(bool isSwitching MEMBER isSwitching)
    Q_PROPERTY(bool isDeleting MEMBER isDeleting)
    Q_PROPERTY(QStringList keywords MEMBER keywords)
    Q_PROPERTY(QStringList excluded MEMBER excluded)
    Q_PROPERTY(QList<palindorvex::news::NewsFace> agencies MEMBER agencies)
    Q_PROPERTY(QString moreAgencies MEMBER moreAgencies)
    Q_PROPERTY(bool hasSource MEMBER hasSource)
    Q_PROPERTY(QString sources MEMBER sources)
    Q_PROPERTY(QList<palindorvex::news::NewsFact> facts MEMBER facts)
public:
    qint64 id = 0;
    QString title;
    bool isActive = false;
    /// Whether the switch was pressed and the service hasn't answered yet.
    bool isSwitching = false;
    bool isDeleting = false;
    QStringList keywords;
    QStringList excluded;
    /// The first few agencies. `moreAgencies` tells how many more there are, such as "+۱۳".
    QList<NewsFace> agencies;
    QString moreAgencies;
    /// Without a source the watch finds nothing, and its card shows it as off.
    bool hasSource = true;
    QString sources;
    QList<NewsFact> facts;
    bool operator==(const NewsWatchRow&) const = default;
};
NewsWatchRow newsWatchRow(const NewsWatch& watch, const NewsState& state, bool isSwitching);

}

#pragma once

#include "features/news/news_face.h"
#include "features/news/records/news_history.h"

#include <QUrl>

namespace palindorvex::news {

/// A found story as the list shows it.
struct FoundNewsRow {
    Q_GADGET
    QML_VALUE_TYPE(foundNewsRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(palindorvex::news::NewsFace agency MEMBER agency)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString status MEMBER status)
    Q_PROPERTY(QString statusIcon MEMBER statusIcon)
    Q_PROPERTY(QString statusText MEMBER statusText)
    Q_PROPERTY(QString source MEMBER source)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(QString watches MEMBER watches)
    Q_PROPERTY(QString note MEMBER note)
    Q_PROPERTY(QUrl url MEMBER url)
    Q_PROPERTY(qint64 messageId MEMBER messageId)
public:
    qint64 id = 0;
    NewsFace agency;
    QString title;
    /// What became of the story: "sent", "skipped", "failed", "held" or "queued".
    QString status;
    QString statusIcon;
    /// The status in words, with its reason or the time at which the story will be sent.
    QString statusText;
    QString source;
    QString time;
    QString watches;
    /// Why the AI held the story back: which one it repeats, or why it doesn't fit the watch.
    QString note;
    /// The address of the story; empty when it can't be opened.
    QUrl url;
    /// The id of the posted message; 0 when there is none.
    qint64 messageId = 0;
    bool operator==(const FoundNewsRow&) const = default;
};
FoundNewsRow foundNewsRow(const NewsHistoryItem& item, const QList<NewsSource>& sources);

}

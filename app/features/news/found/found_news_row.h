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
    /// "sent", "skipped", "failed", "held" or "queued".
    QString status;
    QString statusIcon;
    /// With the reason, or the time at which it goes out.
    QString statusText;
    QString source;
    QString time;
    QString watches;
    /// What the AI thought of it.
    QString note;
    /// Of the story; empty when there is nothing to open.
    QUrl url;
    /// The posted message; 0 when there is none.
    qint64 messageId = 0;
    bool operator==(const FoundNewsRow&) const = default;
};
FoundNewsRow foundNewsRow(const NewsHistoryItem& item, const QList<NewsSource>& sources);

}

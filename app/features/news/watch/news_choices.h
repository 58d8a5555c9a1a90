#pragma once

#include "features/message/records/send_platform.h"
#include "features/news/news_face.h"

namespace palindorvex::news {

/// "۳ از ۵" for a count and its limit; empty without a limit, which is one below 0.
QString countOf(qsizetype count, int limit);
inline bool isOverLimit(qsizetype count, int limit) { return limit >= 0 && count > limit; }

/// The chosen ids with one more at the end, or without it.
template <class Id> QList<Id> withChoice(QList<Id> ids, const Id& id, bool isChosen)
{
    ids.removeAll(id);
    if (isChosen)
        ids.append(id);
    return ids;
}

/// An agency to tick.
struct NewsAgencyTile {
    Q_GADGET
    QML_VALUE_TYPE(newsAgencyTile)
    Q_PROPERTY(QString id MEMBER id)
    Q_PROPERTY(palindorvex::news::NewsFace face MEMBER face)
    Q_PROPERTY(bool isShort MEMBER isShort)
    Q_PROPERTY(bool isChosen MEMBER isChosen)
public:
    QString id;
    NewsFace face;
    /// Only headline and summary of its stories are read.
    bool isShort = false;
    bool isChosen = false;
    bool operator==(const NewsAgencyTile&) const = default;
};

/// One of the user's own sites to tick.
struct NewsFeedRow {
    Q_GADGET
    QML_VALUE_TYPE(newsFeedRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString host MEMBER host)
    Q_PROPERTY(QString note MEMBER note)
    Q_PROPERTY(bool isWaiting MEMBER isWaiting)
    Q_PROPERTY(bool isChosen MEMBER isChosen)
public:
    qint64 id = 0;
    QString title;
    /// The user's own name for it.
    QString label;
    /// Empty when the title says it already.
    QString host;
    /// Why it isn't read; empty when it is.
    QString note;
    /// The note is no failure: the site is being reviewed.
    bool isWaiting = false;
    bool isChosen = false;
    bool operator==(const NewsFeedRow&) const = default;
};
NewsFeedRow newsFeedRow(const NewsUserFeed& feed, bool isChosen);

/// A chat to tick.
struct NewsChatRow {
    Q_GADGET
    QML_VALUE_TYPE(newsChatRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString messenger MEMBER messenger)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(bool canSend MEMBER canSend)
    Q_PROPERTY(QString reason MEMBER reason)
    Q_PROPERTY(bool isChosen MEMBER isChosen)
public:
    qint64 id = 0;
    /// The key of its messenger, on the first chat of each.
    QString messenger;
    QString title;
    bool canSend = true;
    /// Why it takes no messages.
    QString reason;
    bool isChosen = false;
    bool operator==(const NewsChatRow&) const = default;
};
/// The chats of all messengers that are connected, in their order.
QList<NewsChatRow> newsChatRows(
    const QList<message::SendMessagePlatform>& platforms, const QList<qint64>& chosen);

/// A ready-made template.
struct NewsPreset {
    Q_GADGET
    QML_VALUE_TYPE(newsPreset)
    Q_PROPERTY(QString key MEMBER key)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(bool isChosen MEMBER isChosen)
public:
    QString key;
    QString name;
    bool isChosen = false;
    bool operator==(const NewsPreset&) const = default;
};
QList<NewsPreset> newsPresets(const NewsTexts& presets, const QString& written);

}

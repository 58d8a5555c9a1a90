#pragma once

#include "features/message/records/send_platform.h"
#include "features/news/news_face.h"

namespace palindorvex::news {

/// A count with its limit, such as "۳ از ۵"; empty when the limit is below 0, which means that
/// there is none.
QString countOf(qsizetype count, int limit);
inline bool isOverLimit(qsizetype count, int limit) { return limit >= 0 && count > limit; }

/// The chosen ids after the user has chosen this one, or taken it out.
template <class Id> QList<Id> withChoice(QList<Id> ids, const Id& id, bool isChosen)
{
    ids.removeAll(id);
    if (isChosen)
        ids.append(id);
    return ids;
}

/// An agency as AgencyTile shows it.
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
    /// Whether only headline and summary of the agency's stories are read.
    bool isShort = false;
    bool isChosen = false;
    bool operator==(const NewsAgencyTile&) const = default;
};

/// One of the user's own sites as SiteTile shows it.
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
    /// The name that the user gave the site; empty if there is none.
    QString label;
    /// The host in the site's address; empty when the title is the same.
    QString host;
    /// Why the site isn't read; empty when it is.
    QString note;
    /// Whether the site is still being reviewed, so that the note tells of no error.
    bool isWaiting = false;
    bool isChosen = false;
    bool operator==(const NewsFeedRow&) const = default;
};
NewsFeedRow newsFeedRow(const NewsUserFeed& feed, bool isChosen);

/// A chat as ChatsSection shows it.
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
    /// The key of the messenger for the heading above its first chat; empty for the other chats.
    QString messenger;
    QString title;
    bool canSend = true;
    /// Why nothing can be sent to the chat.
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

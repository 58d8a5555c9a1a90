#pragma once

#include "features/home/cards/card_lists.h"
#include "features/home/feed/dashboard_feed.h"

#include <QtQml/qqmlregistration.h>

// The cards that list what went out, what comes next, what runs by itself, and who has answered.
namespace palindorvex::home {

/// A messenger's icon with a dot that tells how it stands there.
struct MessengerBadge {
    Q_GADGET
    QML_VALUE_TYPE(messengerBadge)
    Q_PROPERTY(QString platform MEMBER platform)
    Q_PROPERTY(int status MEMBER status)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    QString platform;
    /// A SendStatus, or -1 without a dot.
    int status = -1;
    QString spoken;
    bool operator==(const MessengerBadge&) const = default;
};

struct FeedItem {
    Q_GADGET
    QML_VALUE_TYPE(feedItem)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString detail MEMBER detail)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(bool isAuto MEMBER isAuto)
    Q_PROPERTY(QString target MEMBER target)
    Q_PROPERTY(QVariantList badges MEMBER badges)
    Q_PROPERTY(QString more MEMBER more)
    Q_PROPERTY(bool isLast MEMBER isLast)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    QString key;
    QString title;
    QString detail;
    QString icon;
    /// AutoSend sent it.
    bool isAuto = false;
    /// Empty when it leads nowhere.
    QString target;
    QVariantList badges;
    /// What stands behind the badges.
    QString more;
    bool isLast = false;
    /// All that matters, to be read aloud.
    QString spoken;
    bool operator==(const FeedItem&) const = default;
};

struct ListCardRow {
    Q_GADGET
    QML_VALUE_TYPE(listCardRow)
    Q_PROPERTY(QAbstractItemModel* items MEMBER items)
    Q_PROPERTY(QString target MEMBER target)
    Q_PROPERTY(QString note MEMBER note)
public:
    QAbstractItemModel* items = nullptr;
    /// Where all of them are.
    QString target;
    /// How many more there are, or how many are unread.
    QString note;
    bool operator==(const ListCardRow&) const = default;
};
ListCardRow recentRow(const RecentBlock& block, const QString& card, CardLists& lists);
ListCardRow upcomingRow(const UpcomingBlock& block, const QString& card, CardLists& lists);
ListCardRow supportRow(const SupportBlock& block, const QString& card, CardLists& lists);

/// One rule of AutoSend in its card.
struct AutoSendRuleRow {
    Q_GADGET
    QML_VALUE_TYPE(autoSendRuleRow)
    Q_PROPERTY(QString platform MEMBER platform)
    Q_PROPERTY(bool isOn MEMBER isOn)
    Q_PROPERTY(QString route MEMBER route)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    QString key;
    /// Empty without an icon.
    QString platform;
    bool isOn = false;
    /// From where to where, with the source in bold.
    QString route;
    QString spoken;
    bool operator==(const AutoSendRuleRow&) const = default;
};

struct AutoSendRow {
    Q_GADGET
    QML_VALUE_TYPE(autoSendRow)
    Q_PROPERTY(bool isConfigured MEMBER isConfigured)
    Q_PROPERTY(bool isOn MEMBER isOn)
    Q_PROPERTY(bool isList MEMBER isList)
    Q_PROPERTY(QString pill MEMBER pill)
    Q_PROPERTY(QAbstractItemModel* rules MEMBER rules)
    Q_PROPERTY(QString more MEMBER more)
    Q_PROPERTY(QString today MEMBER today)
    Q_PROPERTY(QString target MEMBER target)
public:
    bool isConfigured = false;
    /// At least one rule is at work.
    bool isOn = false;
    /// There are several rules, each with its own state.
    bool isList = false;
    QString pill;
    QAbstractItemModel* rules = nullptr;
    QString more;
    QString today;
    QString target;
    bool operator==(const AutoSendRow&) const = default;
};
AutoSendRow autoSendRow(const AutoSendBlock& block, const QString& card, CardLists& lists);

}

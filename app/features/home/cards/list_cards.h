#pragma once

#include "features/home/cards/card_lists.h"
#include "features/home/feed/dashboard_feed.h"

#include <QtQml/qqmlregistration.h>

// The content of the cards with lists: recent messages, scheduled messages, rules of AutoSend, and
// answered tickets.
namespace palindorvex::home {

/// The icon of a messenger. A dot on it tells whether the message arrived there.
struct MessengerBadge {
    Q_GADGET
    QML_VALUE_TYPE(messengerBadge)
    Q_PROPERTY(QString platform MEMBER platform)
    Q_PROPERTY(int status MEMBER status)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    QString platform;
    /// The SendStatus that the dot shows, or -1 for no dot.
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
    /// Whether AutoSend has sent the message.
    bool isAuto = false;
    /// What a press opens; empty when the row can't be pressed.
    QString target;
    QVariantList badges;
    /// The text behind the badges, such as "+2".
    QString more;
    bool isLast = false;
    /// The row's text for screen readers.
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
    /// The page with the whole list; empty when there is none.
    QString target;
    /// How many more items there are, or how many of them are unread.
    QString note;
    bool operator==(const ListCardRow&) const = default;
};
ListCardRow recentRow(const RecentBlock& block, const QString& card, CardLists& lists);
ListCardRow upcomingRow(const UpcomingBlock& block, const QString& card, CardLists& lists);
ListCardRow supportRow(const SupportBlock& block, const QString& card, CardLists& lists);

/// A rule of AutoSend as its card shows it.
struct AutoSendRuleRow {
    Q_GADGET
    QML_VALUE_TYPE(autoSendRuleRow)
    Q_PROPERTY(QString platform MEMBER platform)
    Q_PROPERTY(bool isOn MEMBER isOn)
    Q_PROPERTY(QString route MEMBER route)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    QString key;
    /// The messenger of the source, for the icon; empty for none.
    QString platform;
    bool isOn = false;
    /// The source in bold, and the number of destinations.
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
    /// Whether at least one rule is on.
    bool isOn = false;
    /// Whether there are several rules, each of which is on or off by itself.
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

#pragma once

#include "common/record.h"

#include <chrono>
#include <variant>

// The feed: what the service has put together for the user's home page. It has blocks of several
// kinds, in the order of the page.
//
// The feed is read leniently, since the service changes more often than this program: a value that
// can't be read has its default, a missing text is empty, and a block that makes no sense is left
// out.
namespace palindorvex::home {

/// The part of the page where a block stands.
enum class BlockArea { Top, Main, Side };

enum class DashTone { Brand, Info, Success, Warning, Danger };

enum class MessengerState { Ok, Action, Unavailable, Paused };

/// What a button opens: a place in the application or a web address.
struct DashLink {
    QString label;
    QString target;
    bool operator==(const DashLink&) const = default;
};

/// The content of HeroCard: the most important thing for the user now.
struct HeroBlock {
    QString action;
    DashTone tone = DashTone::Brand;
    QString title;
    QString body;
    std::optional<DashLink> cta;
    std::optional<DashLink> secondary;
    bool operator==(const HeroBlock&) const = default;
};

struct NoticeBlock {
    DashTone tone = DashTone::Info;
    QString icon;
    QString title;
    QString body;
    std::optional<DashLink> cta;
    bool dismissible = true;
    /// The key under which a closed notice is remembered. A notice with a new text has a new key.
    QString dismissKey;
    bool operator==(const NoticeBlock&) const = default;
};

/// Which steps on the way to the first message are done.
struct SetupBlock {
    bool platformConnected = false;
    bool hasChats = false;
    bool hasMessages = false;
    bool operator==(const SetupBlock&) const = default;
};

struct MessengerHealth {
    QString name;
    MessengerState state = MessengerState::Ok;
    QString reason;
    /// The state of the messenger itself: "down" or "degraded" while it has trouble.
    QString service;
    bool operator==(const MessengerHealth&) const = default;
};

struct HealthIncident {
    /// The messenger that has trouble; empty when all of them have.
    QString platform;
    QString text;
    bool operator==(const HealthIncident&) const = default;
};

struct HealthBlock {
    QList<MessengerHealth> platforms;
    QList<HealthIncident> incidents;

    /// The number of messengers that don't work.
    int issues() const;
    /// The last entry for this messenger, or null.
    const MessengerHealth* byName(const QString& name) const;
    bool operator==(const HealthBlock&) const = default;
};

struct QuotaItem {
    /// The kind of messages that the quota is for: "auto", "scheduled", or anything else for the
    /// usual ones.
    QString key;
    qint64 used = 0;
    qint64 limit = 0;
    qint64 remaining = 0;

    bool isUnlimited() const;
    /// The used share of the limit, from 0 to 1.
    double usedShare() const;
    bool operator==(const QuotaItem&) const = default;
};

struct QuotaBlock {
    /// When the quota is full again: "daily" for every night.
    QString resets;
    QList<QuotaItem> items;
    bool operator==(const QuotaBlock&) const = default;
};

struct DeliveryDay {
    QDate date;
    QString label;
    qint64 sent = 0;
    qint64 failed = 0;
    bool operator==(const DeliveryDay&) const = default;
};

struct FailureReason {
    QString reason;
    qint64 count = 0;
    bool retryable = false;
    bool operator==(const FailureReason&) const = default;
};

/// How many of the sends of the last days arrived.
struct DeliveryBlock {
    QList<DeliveryDay> days;
    qint64 sent = 0;
    qint64 failed = 0;
    /// How many percent of the sends arrived. Without a value, nothing was sent.
    std::optional<qint64> rate;
    QList<FailureReason> topFailures;
    bool operator==(const DeliveryBlock&) const = default;
};

/// Says only where the ActivityCard stands: the card gets its figures from ActivityController.
struct ActivityBlock {
    bool operator==(const ActivityBlock&) const = default;
};

struct SentPlatform {
    QString name;
    /// What became of the message: "success", "failed", "some" or "skipped". Anything else means
    /// that it is still under way.
    QString status;
    bool operator==(const SentPlatform&) const = default;
};

struct RecentItem {
    QString preview;
    QString type;
    /// The kind of the message: "auto" when AutoSend has sent it.
    QString kind;
    QDateTime createdAt;
    /// The time as a text, shown when `createdAt` is invalid.
    QString label;
    QList<SentPlatform> platforms;
    QString route;
    bool operator==(const RecentItem&) const = default;
};

struct RecentBlock {
    QList<RecentItem> items;
    QString moreRoute;
    bool operator==(const RecentBlock&) const = default;
};

struct UpcomingItem {
    QString preview;
    QDateTime sendAt;
    QString label;
    QStringList platforms;
    qint64 chats = 0;
    bool operator==(const UpcomingItem&) const = default;
};

struct UpcomingBlock {
    qint64 total = 0;
    QList<UpcomingItem> items;
    QString moreRoute;
    bool operator==(const UpcomingBlock&) const = default;
};

/// One rule of AutoSend.
struct AutoSendItem {
    qint64 id = 0;
    bool enabled = false;
    QString sourceTitle;
    QString sourcePlatform;
    qint64 sources = 1;
    qint64 targets = 0;
    bool operator==(const AutoSendItem&) const = default;
};

struct AutoSendBlock {
    bool configured = false;
    bool enabled = false;
    QString sourceTitle;
    QString sourcePlatform;
    qint64 targets = 0;
    /// How many messages AutoSend has passed on today.
    qint64 today = 0;
    QString route;
    qint64 count = 1;
    QList<AutoSendItem> items;
    bool operator==(const AutoSendBlock&) const = default;
};

struct SupportItem {
    QString subject;
    QString route;
    bool operator==(const SupportItem&) const = default;
};

/// Tickets with answers that the user hasn't read.
struct SupportBlock {
    qint64 unread = 0;
    QList<SupportItem> items;
    bool operator==(const SupportBlock&) const = default;
};

struct DashboardBlock {
    using Content = std::variant<HeroBlock, NoticeBlock, SetupBlock, HealthBlock, QuotaBlock,
        DeliveryBlock, ActivityBlock, RecentBlock, UpcomingBlock, AutoSendBlock, SupportBlock>;

    QString id;
    BlockArea area = BlockArea::Top;
    Content content;

    template <class Block> const Block* as() const { return std::get_if<Block>(&content); }
    /// Reads a block. Gives nothing for a kind that this version doesn't know, and for a broken
    /// block.
    static std::optional<DashboardBlock> tryParse(const Json& json);
    bool operator==(const DashboardBlock&) const = default;
};

struct DashboardFeed {
    QList<DashboardBlock> blocks;
    /// The time after which the service wants to be asked again.
    std::chrono::seconds refreshAfter { 60 };

    /// The first block of this kind, or null.
    template <class Block> const Block* first() const
    {
        for (const auto& block : blocks) {
            if (const auto* found = block.as<Block>())
                return found;
        }
        return nullptr;
    }
    bool operator==(const DashboardFeed&) const = default;
};

/// The service's answer. It may also be the feed alone, without status and message.
struct FeedAnswer {
    bool status = true;
    QString message;
    DashboardFeed data;
};

}

namespace palindorvex {

template <> struct Wire<home::DashboardFeed> {
    static home::DashboardFeed read(const Json& json);
};

template <> struct Wire<home::FeedAnswer> {
    static home::FeedAnswer read(const Json& json);
};

}

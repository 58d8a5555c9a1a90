#pragma once

#include "common/answer.h"
#include "features/platform_data/platform.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::account {

// A QString is empty where the service's answer has no such field.

/// The signed-in user; the id is 0 until the account is loaded.
struct User {
    Q_GADGET
    QML_VALUE_TYPE(accountUser)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString fullname MEMBER fullname)
    Q_PROPERTY(QString firstname MEMBER firstname)
    Q_PROPERTY(QString lastname MEMBER lastname)
    Q_PROPERTY(QString phone MEMBER phone)
    Q_PROPERTY(QString email MEMBER email)
    Q_PROPERTY(QString avatar MEMBER avatar)
public:
    qint64 id = 0;
    QString fullname;
    QString firstname;
    QString lastname;
    QString phone;
    QString email;
    /// The address of the user's picture.
    QString avatar;
    bool operator==(const User&) const = default;
};

/// How many messages went out on each day, in the service's order of days.
struct DailyCounts {
    QList<int> counts;
    bool operator==(const DailyCounts&) const = default;
};

/// The daily counts in the answer about one statistic, which must be whole numbers: 2.0 is refused.
struct ExactDailyCounts : DailyCounts {
    bool operator==(const ExactDailyCounts&) const = default;
};

struct Statistics {
    ExactDailyCounts stats;
    bool operator==(const Statistics&) const = default;
};

/// All that the service tells about the user in one answer.
struct AccountSummary {
    User user;
    /// Which updates are offered, from which resolveUpdate() picks the one for this build.
    QString appVersion;
    QMap<QString, QString> storeVersions;
    QStringList directUpdateStores;
    QString minVersion;
    QString notes;
    QString link;
    /// Whether the Cafe Bazaar build may show Telegram to users who haven't connected it.
    bool bazaarUnrestricted = false;
    /// Which steps of the first use are done.
    bool platformConnected = false;
    bool hasChats = false;
    bool hasMessages = false;
    DailyCounts normalStats;
    DailyCounts autosendStats;
    DailyCounts scheduledStats;
    QList<platform::IndexPlatform> platforms;
    /// How many notifications are unread.
    int notificationsCount = 0;
    bool newsAvailable = false;
    double avgRating = 4.7;
    int reviewsCount = 0;
    int videosCount = 0;
    bool operator==(const AccountSummary&) const = default;
};

}

namespace palindorvex {

template <> struct Wire<account::DailyCounts> {
    static account::DailyCounts read(const Json& json);
    static QString text(const account::DailyCounts& days) { return toText(days.counts); }
};

template <> struct Wire<account::ExactDailyCounts> {
    static account::ExactDailyCounts read(const Json& json);
    static QString text(const account::ExactDailyCounts& days) { return toText(days.counts); }
};

template <> struct Schema<account::User> {
    using User = account::User;
    static constexpr auto name = "User";
    static constexpr auto fields = std::tuple { required("id", &User::id),
        required("fullname", &User::fullname), optional("firstname", &User::firstname),
        optional("lastname", &User::lastname), required("phone", &User::phone),
        optional("email", &User::email), optional("avatar", &User::avatar) };
};

template <> struct Schema<account::Statistics> {
    static constexpr auto name = "Data";
    static constexpr auto fields = std::tuple { required("stats", &account::Statistics::stats) };
};

template <> struct Schema<account::AccountSummary> {
    using Summary = account::AccountSummary;
    static constexpr auto name = "Data";
    static constexpr auto fields = std::tuple {
        required("user", &Summary::user),
        required("app_version", &Summary::appVersion),
        optional("store_versions", &Summary::storeVersions),
        optional("direct_update_stores", &Summary::directUpdateStores),
        optional("bazaar_unrestricted", &Summary::bazaarUnrestricted),
        required("min_version", &Summary::minVersion),
        required("notes", &Summary::notes),
        required("link", &Summary::link),
        required("platform_connected", &Summary::platformConnected),
        required("has_chats", &Summary::hasChats),
        required("has_messages", &Summary::hasMessages),
        optional("normal_stats", &Summary::normalStats),
        optional("autosend_stats", &Summary::autosendStats),
        optional("scheduled_stats", &Summary::scheduledStats),
        optional("platforms", &Summary::platforms),
        required("notifications_count", &Summary::notificationsCount),
        optional("news_available", &Summary::newsAvailable),
        optional("avg_rating", &Summary::avgRating),
        optional("reviews_count", &Summary::reviewsCount),
        optional("videos_count", &Summary::videosCount),
    };
};

}

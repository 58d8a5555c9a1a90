#pragma once

#include "common/record.h"

namespace palindorvex::account {

/// One notification in the user's list.
struct IndexNotification {
    qint64 id = 0;
    QString notificationType;
    QString title;
    QString body;
    /// The address of the notification's picture.
    QString path;
    QString type;
    /// The address that "open_url" opens when `actionPayload` has none.
    QString link;
    /// Who gets the notification: "public" for an announcement to everybody.
    QString status;
    bool isRead = false;
    std::optional<QDateTime> readAt;
    /// What a press on the notification does: "open_url", "open_screen" or "info_only".
    QString actionType = "info_only";
    /// What the press opens: an object with a "url", or with a "screen" and its "params".
    Json actionPayload = boost::json::object();
    QDateTime createdAt;
    bool operator==(const IndexNotification&) const = default;
};

}

namespace palindorvex {

template <> struct Schema<account::IndexNotification> {
    using Notification = account::IndexNotification;
    static constexpr auto name = "IndexNotification";
    static constexpr auto fields = std::tuple {
        required("id", &Notification::id),
        required("notification_type", &Notification::notificationType),
        required("title", &Notification::title),
        optional("body", &Notification::body),
        optional("path", &Notification::path),
        optional("type", &Notification::type),
        optional("link", &Notification::link),
        optional("status", &Notification::status),
        optional("is_read", &Notification::isRead),
        optional("read_at", &Notification::readAt),
        optional("action_type", &Notification::actionType),
        optional("action_payload", &Notification::actionPayload),
        required("created_at", &Notification::createdAt),
    };
};

}

#pragma once

#include "common/record.h"

// Tickets, in which users and the support staff write to each other. Times and sizes are texts,
// shown as the service has written them.
namespace palindorvex::support {

/// What a ticket is about.
namespace TicketCategory {
inline const QString platformIssue = "platform_issue";
inline const QString bugError = "bug_error";
inline const QString payment = "payment";
inline const QString featureRequest = "feature_request";
inline const QString generalQuestion = "general_question";
inline const QString other = "other";
}

/// A new ticket that the user wants to send.
struct StoreRequest {
    QString subject;
    /// One of TicketCategory.
    QString category;
    QString message;
    bool operator==(const StoreRequest&) const = default;
};

/// A ticket in the list of all tickets, without its conversation.
struct TicketItem {
    qint64 id = 0;
    QString subject;
    QString category;
    QString lastMessage;
    QString createdAt;
    /// The status of the ticket: "open", "answered" or "closed".
    QString status;
    int unreadCount = 0;
    bool operator==(const TicketItem&) const = default;
};

struct AttachmentItem {
    qint64 id = 0;
    QString originalName;
    QString size;
    /// The address of the file. Whoever has it can download the file without signing in.
    QString url;
    bool operator==(const AttachmentItem&) const = default;
};

struct TicketMessageItem {
    qint64 id = 0;
    /// Who wrote the message: "user", or anything else for the support staff.
    QString senderType;
    QString message;
    QString createdAt;
    QList<AttachmentItem> attachments;

    bool isFromUser() const { return senderType == "user"; }
    bool operator==(const TicketMessageItem&) const = default;
};

/// A ticket with its conversation.
struct TicketDetail {
    qint64 id = 0;
    QString subject;
    QString category;
    QString status;
    QString createdAt;
    /// When the support staff last answered; empty while nobody has.
    QString lastRepliedAt;
    QList<TicketMessageItem> messages;

    bool isClosed() const { return status == "closed"; }
    bool operator==(const TicketDetail&) const = default;
};

struct ReplyData {
    qint64 id = 0;
    QString createdAt;
    bool operator==(const ReplyData&) const = default;
};

/// A frequently asked question. Its answer is HTML.
struct FaqItem {
    qint64 id = 0;
    QString question;
    QString answer;
    bool operator==(const FaqItem&) const = default;
};

}

namespace palindorvex {

template <> struct Schema<support::TicketItem> {
    using Ticket = support::TicketItem;
    static constexpr auto name = "TicketItem";
    static constexpr auto fields = std::tuple { required("id", &Ticket::id),
        required("subject", &Ticket::subject), required("category", &Ticket::category),
        optional("last_message", &Ticket::lastMessage), required("created_at", &Ticket::createdAt),
        required("status", &Ticket::status), optional("unread_count", &Ticket::unreadCount) };
};

template <> struct Schema<support::AttachmentItem> {
    using Attachment = support::AttachmentItem;
    static constexpr auto name = "AttachmentItem";
    static constexpr auto fields = std::tuple { required("id", &Attachment::id),
        required("original_name", &Attachment::originalName), required("size", &Attachment::size),
        required("url", &Attachment::url) };
};

template <> struct Schema<support::TicketMessageItem> {
    using Message = support::TicketMessageItem;
    static constexpr auto name = "TicketMessageItem";
    static constexpr auto fields
        = std::tuple { required("id", &Message::id), required("sender_type", &Message::senderType),
              required("message", &Message::message), required("created_at", &Message::createdAt),
              optional("attachments", &Message::attachments) };
};

template <> struct Schema<support::TicketDetail> {
    using Ticket = support::TicketDetail;
    static constexpr auto name = "TicketDetail";
    static constexpr auto fields = std::tuple { required("id", &Ticket::id),
        required("subject", &Ticket::subject), required("category", &Ticket::category),
        required("status", &Ticket::status), required("created_at", &Ticket::createdAt),
        optional("last_replied_at", &Ticket::lastRepliedAt),
        optional("messages", &Ticket::messages) };
};

template <> struct Schema<support::ReplyData> {
    static constexpr auto name = "ReplyData";
    static constexpr auto fields = std::tuple { required("id", &support::ReplyData::id),
        required("created_at", &support::ReplyData::createdAt) };
};

template <> struct Schema<support::FaqItem> {
    static constexpr auto name = "FaqItem";
    static constexpr auto fields = std::tuple { required("id", &support::FaqItem::id),
        required("question", &support::FaqItem::question),
        required("answer", &support::FaqItem::answer) };
};

}

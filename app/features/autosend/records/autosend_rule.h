#pragma once

#include "features/autosend/records/autosend_chat.h"
#include "features/autosend/records/autosend_filters.h"

#include <QSet>

namespace palindorvex::autosend {

/// An AutoSend rule: what is posted in its sources goes to its destinations.
struct ShowData : AutosendSettings {
    qint64 id = 0;
    /// Whether the rule is on.
    bool status = false;
    AutosendFilters filters;
    /// The first source. An older rule has only this one, and no `sourceChats`.
    std::optional<AutosendChatWithPlatform> sourceChat;
    QList<AutosendChatWithPlatform> sourceChats;
    /// The chat that gets the reports; nothing when that chat is gone.
    std::optional<AutosendChatWithPlatform> statusChat;
    QList<AutosendChatWithPlatform> chats;

    QList<AutosendChatWithPlatform> sources() const;
    /// The chats to which posts go: `chats` without those that are a source or get the reports.
    QList<AutosendChatWithPlatform> destinations() const;
    QSet<qint64> sourceIds() const;
    /// The ids of all chats that the rule uses as a source, as a destination or for reports.
    QSet<qint64> usedIds() const;
    bool operator==(const ShowData&) const = default;
};

/// How many rules and sources the user may have; a number below 0 means any number.
struct AutosendLimits {
    /// The most rules of one user.
    int autosends = 1;
    /// The most sources of one rule.
    int sources = 1;
    bool operator==(const AutosendLimits&) const = default;
};

struct AutosendListData {
    QList<ShowData> items;
    QList<AutosendPlatform> platforms;
    /// If the service sends no limits, there are none.
    AutosendLimits limits { .autosends = -1, .sources = -1 };
    bool operator==(const AutosendListData&) const = default;
};

/// What the service needs to make a rule, or to replace one.
struct StoreRequest : AutosendSettings {
    QList<qint64> sourceChatIds;
    qint64 statusChatId = 0;
    /// The ids of the destinations, with commas between them.
    QString chatIds;
    AutosendFilters filters;
    bool operator==(const StoreRequest&) const = default;
};

struct UpdateFiltersData {
    std::optional<AutosendFilters> filters;
    bool operator==(const UpdateFiltersData&) const = default;
};

struct ToggleData {
    bool status = false;
    bool operator==(const ToggleData&) const = default;
};

}

namespace palindorvex {

template <> struct Schema<autosend::ShowData> {
    using Rule = autosend::ShowData;
    static constexpr auto name = "ShowData";
    static constexpr auto fields = std::tuple { required("id", &Rule::id),
        optional("status", &Rule::status), optional("status_notify", &Rule::statusNotify),
        optional("split_long_messages", &Rule::splitLongMessages),
        optional("split_long_captions", &Rule::splitLongCaptions),
        optional("filters", &Rule::filters), optional("source_chat", &Rule::sourceChat),
        optional("source_chats", &Rule::sourceChats), optional("status_chat", &Rule::statusChat),
        optional("chats", &Rule::chats) };
};

template <> struct Schema<autosend::AutosendLimits> {
    using Limits = autosend::AutosendLimits;
    static constexpr auto name = "AutosendLimits";
    static constexpr auto fields = std::tuple { optional("autosends", &Limits::autosends),
        optional("sources", &Limits::sources) };
};

template <> struct Schema<autosend::AutosendListData> {
    using Data = autosend::AutosendListData;
    static constexpr auto name = "AutosendListData";
    static constexpr auto fields = std::tuple { optional("items", &Data::items),
        optional("platforms", &Data::platforms), optional("limits", &Data::limits) };
};

template <> struct Schema<autosend::StoreRequest> {
    using Request = autosend::StoreRequest;
    static constexpr auto name = "StoreRequest";
    static constexpr auto fields = std::tuple { required(
                                                    "source_chat_ids", &Request::sourceChatIds),
        required("status_chat_id", &Request::statusChatId), required("chat_ids", &Request::chatIds),
        required("status_notify", &Request::statusNotify),
        required("split_long_messages", &Request::splitLongMessages),
        required("split_long_captions", &Request::splitLongCaptions),
        required("filters", &Request::filters) };
};

template <> struct Schema<autosend::UpdateFiltersData> {
    static constexpr auto name = "UpdateFiltersData";
    static constexpr auto fields
        = std::tuple { optional("filters", &autosend::UpdateFiltersData::filters) };
};

template <> struct Schema<autosend::ToggleData> {
    static constexpr auto name = "ToggleData";
    static constexpr auto fields = std::tuple { required("status", &autosend::ToggleData::status) };
};

}

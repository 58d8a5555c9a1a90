#pragma once

#include "common/record.h"

namespace palindorvex {

enum class StatusKey { Required, DefaultsToTrue };
enum class MessageKey { Required, Optional };

/// An answer of the service: whether it did as asked, its words about it, and the result.
///
/// A refusal may come without data, because only its words count. An answer that never has a result
/// has the data `Nothing`.
template <class Data, StatusKey = StatusKey::Required, MessageKey = MessageKey::Required>
struct Answer {
    bool status = true;
    QString message;
    Data data {};
    /// False only when a refusal came without readable data; `data` is then empty.
    bool hasData = true;

    bool operator==(const Answer&) const = default;
};

/// Stands for the data of an answer that has none, but only its status and message.
struct Nothing {
    bool operator==(const Nothing&) const = default;
};

template <class Data, StatusKey status, MessageKey message>
struct Wire<Answer<Data, status, message>> {
    using Value = Answer<Data, status, message>;

    static Value read(const Json& json)
    {
        if (!json.is_object())
            throw ParseError("an answer is due");
        Value answer;
        if (const auto* value = present(json, "status"); value || status == StatusKey::Required)
            answer.status = fromJson<bool>(orNull(value));
        if (const auto* value = present(json, "message"); value || message == MessageKey::Required)
            answer.message = fromJson<QString>(orNull(value));
        if constexpr (!std::is_same_v<Data, Nothing>) {
            const auto* value = present(json, "data");
            answer.hasData = value || answer.status;
            try {
                if (answer.hasData)
                    answer.data = fromJson<Data>(orNull(value));
            } catch (const ParseError&) {
                // A refusal often has an empty list as its data, whatever the data usually is.
                if (answer.status)
                    throw;
                answer.hasData = false;
            }
        }
        return answer;
    }

private:
    static const Json* present(const Json& json, const char* key)
    {
        const auto* value = find(json, key);
        return value && !value->is_null() ? value : nullptr;
    }
};

struct Link {
    std::optional<QString> url;
    QString label;
    bool active = false;
    bool operator==(const Link&) const = default;
};
template <> struct Schema<Link> {
    static constexpr auto name = "Link";
    static constexpr auto fields = std::tuple { optional("url", &Link::url),
        required("label", &Link::label), required("active", &Link::active) };
};

struct PaginationLinks {
    QString first;
    QString last;
    std::optional<QString> prev;
    std::optional<QString> next;
    bool operator==(const PaginationLinks&) const = default;
};
template <> struct Schema<PaginationLinks> {
    static constexpr auto name = "PaginationLinks";
    static constexpr auto fields = std::tuple { required("first", &PaginationLinks::first),
        required("last", &PaginationLinks::last), optional("prev", &PaginationLinks::prev),
        optional("next", &PaginationLinks::next) };
};

struct PaginationMeta {
    int currentPage = 1;
    std::optional<int> from;
    int lastPage = 1;
    QList<Link> links;
    QString path;
    int perPage = 0;
    std::optional<int> to;
    int total = 0;
    bool operator==(const PaginationMeta&) const = default;
};
template <> struct Schema<PaginationMeta> {
    static constexpr auto name = "PaginationMeta";
    static constexpr auto fields = std::tuple { required(
                                                    "current_page", &PaginationMeta::currentPage),
        optional("from", &PaginationMeta::from), required("last_page", &PaginationMeta::lastPage),
        required("links", &PaginationMeta::links), required("path", &PaginationMeta::path),
        required("per_page", &PaginationMeta::perPage), optional("to", &PaginationMeta::to),
        required("total", &PaginationMeta::total) };
};

/// One page of a list that the service sends page by page.
template <class Item> struct Page {
    QList<Item> data;
    PaginationLinks links;
    PaginationMeta meta;
    bool operator==(const Page&) const = default;
};
template <class Item> struct Schema<Page<Item>> {
    static constexpr auto name = "Page";
    static constexpr auto fields = std::tuple { required("data", &Page<Item>::data),
        required("links", &Page<Item>::links), required("meta", &Page<Item>::meta) };
};

/// One messenger's limits on file sizes, in bytes.
struct FileLimits {
    QString name;
    std::optional<QString> label;
    std::optional<qint64> sendBytes;
    std::optional<qint64> receiveBytes;
    /// The size above which a video is compressed before it is sent.
    std::optional<qint64> videoBytes;
    bool operator==(const FileLimits&) const = default;
};
template <> struct Schema<FileLimits> {
    static constexpr auto name = "FileLimits";
    static constexpr auto fields = std::tuple { optional("name", &FileLimits::name),
        optional("label", &FileLimits::label), optional("send_bytes", &FileLimits::sendBytes),
        optional("receive_bytes", &FileLimits::receiveBytes),
        optional("video_bytes", &FileLimits::videoBytes) };
};

}

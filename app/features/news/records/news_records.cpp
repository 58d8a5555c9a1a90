#include "features/news/records/news_history.h"
#include "features/news/records/news_offer.h"

#include <QUrl>

#include <algorithm>

namespace palindorvex {

using namespace news;

namespace {

/// The records of a list in an answer's data; whatever else the list holds is left out.
template <class Record> QList<Record> recordsIn(const Json& data, std::string_view key)
{
    QList<Record> records;
    const auto* list = find(data, key);
    if (!list || !list->is_array())
        return records;
    for (const auto& item : list->get_array()) {
        if (item.is_object())
            records.append(fromJson<Record>(item));
    }
    return records;
}

/// The record under the key, or nothing when there is none.
template <class Record> std::optional<Record> recordIn(const Json& data, std::string_view key)
{
    const auto* value = find(data, key);
    return value && value->is_object() ? std::optional(fromJson<Record>(*value)) : std::nullopt;
}

int numberIn(const Json* data, std::string_view key, int otherwise)
{
    const auto* value = data ? find(*data, key) : nullptr;
    return value ? fromJson<std::optional<int>>(*value).value_or(otherwise) : otherwise;
}

bool isTrue(const Json& data, std::string_view key)
{
    const auto* value = find(data, key);
    return value && value->is_bool() && value->get_bool();
}

QStringList wordsIn(const Json& data, std::string_view key)
{
    QStringList words;
    const auto* list = find(data, key);
    if (!list || !list->is_array())
        return words;
    for (const auto& item : list->get_array()) {
        const auto word = item.is_string() ? toQString(item.get_string()).trimmed() : QString();
        if (!word.isEmpty())
            words.append(word);
    }
    return words;
}

}

QString NewsUserFeed::host() const
{
    const auto host = QUrl(url.value_or(QString())).host();
    return host.startsWith("www.") ? host.mid(4) : host;
}

std::optional<QString> NewsTexts::find(const QString& key) const
{
    const auto found = std::ranges::find(*this, key, &value_type::first);
    return found == end() ? std::nullopt : std::optional(found->second);
}

/// The service writes an empty object as an empty list.
NewsTexts Wire<NewsTexts>::read(const Json& json)
{
    NewsTexts texts;
    if (json.is_array() && json.get_array().empty())
        return texts;
    if (!json.is_object())
        throw ParseError("an object of texts is due");
    for (const auto& [key, value] : json.get_object())
        texts.append({ toQString(key), fromJson<QString>(value) });
    return texts;
}

Json Wire<NewsTexts>::write(const NewsTexts& texts)
{
    boost::json::object object;
    for (const auto& [key, value] : texts)
        object[key.toStdString()] = toJsonString(value);
    return object;
}

NewsLegalStatus Wire<NewsLegalStatus>::read(const Json& json)
{
    const auto* version = find(json, "version");
    return { version && !version->is_null() ? fromJson<QString>(*version) : QString(),
        isTrue(json, "required"), isTrue(json, "accepted") };
}

NewsWatchesResult Wire<NewsWatchesResult>::read(const Json& json)
{
    return { recordsIn<NewsWatch>(json, "watches"),
        recordIn<NewsLimits>(json, "limits").value_or(NewsLimits()),
        recordIn<NewsMessageInfo>(json, "message").value_or(NewsMessageInfo()),
        recordIn<NewsLegalStatus>(json, "legal"), recordsIn<NewsUserFeed>(json, "feeds") };
}

NewsSources Wire<NewsSources>::read(const Json& json)
{
    return { recordsIn<NewsSource>(json, "sources") };
}

NewsSuggestion Wire<NewsSuggestion>::read(const Json& json)
{
    const auto* title = find(json, "title");
    return { title && title->is_string() ? toQString(title->get_string()).trimmed() : QString(),
        wordsIn(json, "keywords"), wordsIn(json, "excluded"), isTrue(json, "exact_words") };
}

Page<NewsHistoryItem> Wire<Page<NewsHistoryItem>>::read(const Json& json)
{
    const auto* meta = find(json, "meta");
    return { .data = recordsIn<NewsHistoryItem>(json, "data"),
        .meta = { .lastPage = numberIn(meta, "last_page", 1),
            .perPage = numberIn(meta, "per_page", 0) } };
}

}

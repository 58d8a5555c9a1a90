#include "features/message/records/delivery.h"

#include <algorithm>

namespace palindorvex::message {

namespace {

struct Word {
    Delivery delivery;
    const char* word;
};

constexpr Word words[] = {
    { Delivery::NotChosen, "not_selected" },
    { Delivery::NotChosen, "off" },
    { Delivery::NotChosen, "" },
    { Delivery::Pending, "pending" },
    { Delivery::Running, "running" },
    { Delivery::Retrying, "retrying" },
    { Delivery::Success, "success" },
    { Delivery::Some, "some" },
    { Delivery::Failed, "failed" },
    { Delivery::Skipped, "skipped" },
};

}

QString deliveryWord(Delivery delivery)
{
    const auto* found = std::ranges::find(words, delivery, &Word::delivery);
    return found == std::end(words) ? "unknown" : found->word;
}

Delivery deliveryOf(const QString& word)
{
    const auto* found = std::ranges::find(words, word.trimmed(), &Word::word);
    return found == std::end(words) ? Delivery::Unknown : found->delivery;
}

}

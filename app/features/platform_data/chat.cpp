/*
 * Removes entries that aren't texts from a copy of the object: `formats` of ["feed", 3] becomes
 * ["feed"], while one that isn't an array stays unchanged.
 */
#include "features/platform_data/chat.h"

namespace palindorvex {

Json Schema<platform::InstagramCapabilities>::prepare(const Json& json)
{
    auto object = json.as_object();
    if (auto* formats = object.if_contains("formats"); formats && formats->is_array()) {
        auto& items = formats->get_array();
        items.erase(
            std::ranges::remove_if(items, [](const Json& item) { return !item.is_string(); })
                .begin(),
            items.end());
    }
    return object;
}

}

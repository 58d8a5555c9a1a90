#include "features/rooms/media/media_headers.h"

#include "config/build_settings.h"

namespace palindorvex::rooms {

Headers mediaHeaders()
{
    return {
        { "Referer", BuildSettings::siteUrl().toEncoded() },
        { "User-Agent",
            "Mozilla/5.0 (Linux; Android 10; Mobile) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/120.0.0.0 Mobile Safari/537.36" },
    };
}

QVariantMap pictureHeaders()
{
    QVariantMap headers {
        { "Accept", "image/webp,image/apng,image/*,*/*;q=0.8" },
        { "Accept-Language", "fa-IR,fa;q=0.9,en;q=0.8" },
    };
    for (const auto& [name, value] : mediaHeaders())
        headers.insert(QString::fromLatin1(name), QString::fromLatin1(value));
    return headers;
}

}

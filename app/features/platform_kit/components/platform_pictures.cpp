#include "features/platform_kit/components/platform_pictures.h"

#include "core/system/pictures.h"

#include <QUrlQuery>

namespace palindorvex::platform_kit {

QString platformPictureKey(const QString& address)
{
    QUrl url(address);
    QUrlQuery query(url);
    query.removeAllQueryItems("expires");
    query.removeAllQueryItems("signature");
    url.setQuery(query);
    url.setFragment({});
    return "platform-avatar:" + url.toString(QUrl::FullyEncoded);
}

QUrl PlatformPictures::avatar(const QString& address)
{
    return Pictures::stored(address, platformPictureKey(address));
}

}

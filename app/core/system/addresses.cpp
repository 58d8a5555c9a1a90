#include "core/system/addresses.h"

#include "config/build_settings.h"

namespace palindorvex {

bool isOpenable(const QUrl& address)
{
    static const QStringList schemes { "http", "https", "mailto", "tel", "geo" };
    return address.isValid() && schemes.contains(address.scheme());
}

bool openAddress(const QUrl& address)
{
    return isOpenable(address) && Container::current().read(urlLauncherProvider)->open(address);
}

bool openWebPage(const QUrl& address)
{
    return (address.scheme() == "https" || address.scheme() == "http") && openAddress(address);
}

QString webAddress(const QString& address)
{
    const auto scheme = QUrl(address).scheme();
    return scheme == "https" || scheme == "http" ? address : QString();
}

QUrl privacyUrl() { return BuildSettings::siteUrl().resolved(QUrl("privacy-policy")); }

QUrl termsUrl() { return BuildSettings::siteUrl().resolved(QUrl("terms-of-service")); }

}

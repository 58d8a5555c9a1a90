#pragma once

#include <QStringList>
#include <QUrl>

// The settings that are fixed when the program is built; see cmake/BuildSettings.cmake.
namespace palindorvex::BuildSettings {

QUrl apiUrl();
QUrl downloadUrl();
QUrl siteUrl();
/// The web site of the gateway to Eitaa's channels.
QUrl gatewayUrl();
/// Bale in the browser, where a chat's number stands in the address.
QUrl baleWebUrl();
/// The page that tells which messengers have an outage.
QUrl statusUrl();
/// The documentation for users who connect programs of their own to the service.
QUrl apiDocsUrl();

/// The stores that let their users review this program. A text is empty where the build names none.
struct ReviewStores {
    QString bazaarHost;
    QString myketHost;
    /// The program's identifier in both stores.
    QString programId;
};
ReviewStores reviewStores();

/// The product's own page on "telegram" or another network, or its site where it has none there.
QUrl socialPage(const QString& network);
/// The address below which a messenger shows its people, bots and channels by their names.
QUrl publicPages(const QString& messenger);
QString storeName();
/// The hosts on which a user may sign in to Instagram. One with a leading dot stands for all hosts
/// below it.
QStringList instagramSignInHosts();
inline constexpr auto appVersion = "1.9.1";
inline constexpr auto buildNumber = "124";

}

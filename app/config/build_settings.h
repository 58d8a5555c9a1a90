#pragma once

#include <QStringList>
#include <QUrl>

// What this build is fixed to; see cmake/BuildSettings.cmake.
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
/// How users connect programs of their own to the service.
QUrl apiDocsUrl();

/// The stores that let their users review this program; texts are empty where nobody named them.
struct ReviewStores {
    QString bazaarHost;
    QString myketHost;
    /// The program's identifier in both.
    QString programId;
};
ReviewStores reviewStores();

/// The product's own page on "telegram" or another network, or its site where it has none there.
QUrl socialPage(const QString& network);
/// Where the people, bots and channels of a messenger can be opened by their names.
QUrl publicPages(const QString& messenger);
QString storeName();
/// One with a leading dot stands for all hosts below it.
QStringList instagramSignInHosts();
inline constexpr auto appVersion = "1.9.1";
inline constexpr auto buildNumber = "124";

}

#pragma once

#include <QStringList>
#include <QUrl>

// What this build is fixed to; see cmake/BuildSettings.cmake.
namespace palindorvex::BuildSettings {

QUrl apiUrl();
QUrl downloadUrl();
QUrl siteUrl();
/// The product's own page on "telegram" or another network, or its site where it has none there.
QUrl socialPage(const QString& network);
QString storeName();
/// One with a leading dot stands for all hosts below it.
QStringList instagramSignInHosts();
inline constexpr auto appVersion = "1.9.1";
inline constexpr auto buildNumber = "124";

}

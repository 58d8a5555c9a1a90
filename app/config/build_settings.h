#pragma once

#include <QString>
#include <QUrl>

// What this build is fixed to; see cmake/BuildSettings.cmake.
namespace palindorvex::BuildSettings {

QUrl apiUrl();
QUrl downloadUrl();
QUrl siteUrl();
QString storeName();
inline constexpr auto appVersion = "1.9.1";
inline constexpr auto buildNumber = "124";

}

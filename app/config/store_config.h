#pragma once

#include <QSet>
#include <QString>

namespace palindorvex {

class Preferences;

/// The channel through which this build reaches its users.
enum class StoreType {
    Bazaar,
    Myket,
    Direct,
    Sibapp,
    Sibche,
    Anardoni,
    Iapps,
    Web,
    Windows,
    Macos
};

/// The rules of this build's store, fixed before the first frame.
namespace StoreConfig {

void setType(StoreType type);
/// The kind of that name, or the web kind.
StoreType typeOf(const QString& name);
StoreType type();
/// As the service knows it: "windows".
QString typeName();

bool isBazaar();
bool isMyket();
bool isDirect();
bool isSibapp();
bool isWindows();
bool isMacOS();
bool isAndroidStore();
/// The store forbids showing Telegram to users who don't have it connected yet.
bool bazaarRules();

QSet<QString> hiddenPlatforms();
bool hidesPlatform(const QString& platform);

void loadBazaarRules(const Preferences& preferences);
void setBazaarUnrestricted(Preferences& preferences, bool unrestricted);
/// The keys of the user's connected messengers; empty after a sign-out.
void setExistingTelegramPlatforms(const QStringList& platforms);

}

}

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

/// The rules of this build's store. Which store it is is set before the first frame.
namespace StoreConfig {

void setType(StoreType type);
/// The store with that name; Web for a name that isn't known.
StoreType typeOf(const QString& name);
StoreType type();
/// The name by which the service knows the store, such as "windows".
QString typeName();

bool isBazaar();
bool isMyket();
bool isDirect();
bool isSibapp();
bool isWindows();
bool isMacOS();
bool isAndroidStore();
/// Whether the store forbids showing Telegram to users who haven't connected it yet.
bool bazaarRules();

QSet<QString> hiddenPlatforms();
bool hidesPlatform(const QString& platform);

void loadBazaarRules(const Preferences& preferences);
void setBazaarUnrestricted(Preferences& preferences, bool unrestricted);
/// Tells which messengers the user has connected; none after a sign-out.
void setExistingTelegramPlatforms(const QStringList& platforms);

}

}

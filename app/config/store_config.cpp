#include "config/store_config.h"

#include "core/storage/preferences.h"

namespace palindorvex::StoreConfig {

namespace {

constexpr auto unrestrictedKey = "bazaar_unrestricted";
const QStringList typeNames { "bazaar", "myket", "direct", "sibapp", "sibche", "anardoni", "iapps",
    "web", "windows", "macos" };

struct {
    StoreType type = StoreType::Web;
    bool unrestricted = false;
    QSet<QString> existingTelegram;
} rules;

QSet<QString> telegramPlatforms() { return { "telegram", "telegram_account" }; }

}

void setType(StoreType type) { rules.type = type; }

StoreType typeOf(const QString& name)
{
    const auto index = typeNames.indexOf(name);
    return index < 0 ? StoreType::Web : StoreType(index);
}

StoreType type() { return rules.type; }

QString typeName() { return typeNames[qsizetype(rules.type)]; }

bool isBazaar() { return rules.type == StoreType::Bazaar; }

bool isMyket() { return rules.type == StoreType::Myket; }

bool isDirect() { return rules.type == StoreType::Direct; }

bool isSibapp() { return rules.type == StoreType::Sibapp; }

bool isWindows() { return rules.type == StoreType::Windows; }

bool isMacOS() { return rules.type == StoreType::Macos; }

bool isAndroidStore() { return isBazaar() || isMyket(); }

bool bazaarRules() { return isBazaar() && !rules.unrestricted; }

QSet<QString> hiddenPlatforms()
{
    return bazaarRules() ? telegramPlatforms() - rules.existingTelegram : QSet<QString>();
}

bool hidesPlatform(const QString& platform) { return hiddenPlatforms().contains(platform); }

void loadBazaarRules(const Preferences& preferences)
{
    if (isBazaar())
        rules.unrestricted = preferences.value(unrestrictedKey, false).toBool();
}

void setBazaarUnrestricted(Preferences& preferences, bool unrestricted)
{
    if (!isBazaar())
        return;
    rules.unrestricted = unrestricted;
    preferences.setValue(unrestrictedKey, unrestricted);
}

void setExistingTelegramPlatforms(const QStringList& platforms)
{
    rules.existingTelegram = telegramPlatforms() & QSet(platforms.begin(), platforms.end());
}

}

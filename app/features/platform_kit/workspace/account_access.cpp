#include "features/platform_kit/workspace/account_access.h"

#include "config/store_config.h"

#include <QHash>

namespace palindorvex::platform_kit {

namespace {

const QHash<QString, QString>& names()
{
    static const QHash<QString, QString> names { { "rubika_plus", "روبیکا" },
        { "eitaa_account", "ایتا" }, { "whatsapp", "واتساپ" }, { "splus", "سروش پلاس" } };
    return names;
}

}

bool needsAccountConsent(const QString& messenger)
{
    return StoreConfig::bazaarRules() && names().contains(messenger);
}

QString accountAccessConsentText(const QString& messenger)
{
    const QString code = "وارد کردن کد ورود";
    const auto way = messenger == "whatsapp" ? "اسکن کد QR یا " + code : code;
    const QString content = messenger == "rubika_plus"
        ? "مخاطبین، گفتگوهای خصوصی، گروه‌ها، کانال‌ها، ربات‌ها و نیز محتوای حسابم در «روبینو»"
        : "مخاطبین، گفتگوهای خصوصی، گروه‌ها، کانال‌ها و ربات‌ها";
    return "با " + way
        + "، به این برنامه اجازه می‌دهم به تمام اطلاعات حساب کاربری‌ام در «"
        + names().value(messenger, messenger) + "»، شامل " + content + "، دسترسی داشته باشد.";
}

}

#include "features/directory/workspace/guides.h"

#include "config/build_settings.h"
#include "core/design/toasts.h"
#include "core/system/addresses.h"
#include "core/text/text.h"

namespace palindorvex::directory {

QUrl guideUrl(const QString& messenger)
{
    static const QHash<QString, QString> names { { "whatsapp", "whatsapp" },
        { "instagram", "instagram" }, { "rubika_plus", "rubika" }, { "eitaa_account", "eitaa" } };
    const auto name = names.value(messenger);
    return name.isEmpty()
        ? QUrl()
        : BuildSettings::siteUrl().resolved(QUrl("blog/connect-" + name + "-to-palindorvex"));
}

QString ConnectionGuides::label(const QString& messenger)
{
    return guideUrl(messenger).isEmpty() ? QString() : text("راهنمای اتصال", "Connection guide");
}

void ConnectionGuides::open(const QString& messenger)
{
    if (!openWebPage(guideUrl(messenger)))
        failedDialog(text("راهنما باز نشد. لطفاً دوباره تلاش کنید.",
            "Couldn't open the guide. Please try again."));
}

}

#include "features/messengers/workspace/guides.h"

#include "config/build_settings.h"
#include "core/text/text.h"
#include "features/connecting/steps/step_texts.h"

namespace palindorvex::messengers {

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
    connecting::StepTexts::openLink(guideUrl(messenger).toString());
}

}

#include "features/connecting/steps/step_texts.h"

#include "config/build_settings.h"
#include "core/design/toasts.h"
#include "core/system/addresses.h"
#include "core/text/isolation.h"
#include "core/text/text.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::connecting {

QString accountApp(const QString& messenger)
{
    if (messenger == "splus")
        return text("سروش پلاس", "Soroush Plus");
    if (messenger == "eitaa_account")
        return text("ایتا", "Eitaa");
    if (messenger == "whatsapp")
        return text("واتساپ", "WhatsApp");
    if (messenger == "instagram")
        return text("اینستاگرام", "Instagram");
    return text("روبیکا", "Rubika");
}

QString incompleteNumber()
{
    const auto example = isolateLtr("09121234567");
    return text("شماره را کامل و با ۰۹ بنویسید، مثلا " + example + ".",
        "Enter the full number starting with 09, like " + example + ".");
}

QString stepError(const QString& message, const QString& secret)
{
    return platform_kit::platformSetupDisplayText(
        platform_kit::platformSetupError(message, secret));
}

QString registerErrorLine(const platform::BotLog& error)
{
    const auto title = error.chatTitle.trimmed();
    return platform_kit::platformSetupDisplayText(
        title.isEmpty() ? error.errorFa : "«" + title + "»: " + error.errorFa);
}

void StepTexts::openLink(const QString& address)
{
    if (!openWebPage(QUrl(address, QUrl::StrictMode)))
        failedDialog(text("راهنما باز نشد. لطفاً دوباره تلاش کنید.",
            "Couldn't open the guide. Please try again."));
}

QString StepTexts::baleWeb() { return BuildSettings::baleWebUrl().toString(); }

QString StepTexts::baleWebChat() { return baleWeb() + "/chat?uid=4629183075"; }

}

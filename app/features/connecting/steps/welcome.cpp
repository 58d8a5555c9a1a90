#include "features/connecting/steps/welcome.h"

#include "core/text/text.h"
#include "features/connecting/steps/step_texts.h"
#include "features/platform_data/platform_config.h"
#include "features/platform_kit/design/formatting.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::connecting {

namespace {

constexpr auto instagram = "instagram";
constexpr auto gateway = "eitaa";

bool isAccount(const QString& messenger)
{
    return messenger == instagram || platform::platformConfig(messenger).isAccount();
}

QString firstOf(std::initializer_list<QString> texts)
{
    const auto found
        = std::ranges::find_if(texts, [](const QString& text) { return !text.isEmpty(); });
    return found == texts.end() ? QString() : *found;
}

/// The account's phone number as people write it. A page on Instagram has none.
QString phoneOf(const platform::Platform& connected, const platform::WhatsappAccount& account)
{
    return connected.name == instagram
        ? QString()
        : platform_kit::iranLocalPhone(firstOf({ connected.phone, account.phone }));
}

QString handleOf(const platform::Platform& connected, const platform::WhatsappAccount& account)
{
    auto handle = firstOf({ connected.username, account.username });
    if (handle.startsWith('@'))
        handle.remove(0, 1);
    return handle.isEmpty() ? QString() : "@" + handle;
}

QString namelessOf(const QString& messenger, const QString& phone)
{
    if (isAccount(messenger))
        return phone.isEmpty() ? accountApp(messenger) : phone;
    if (messenger == gateway)
        return text("حساب توومیرل", "Tovmirel account");
    return messenger == "bale" ? text("بازوی من", "My bot") : text("ربات من", "My Bot");
}

QString headingOf(const QString& messenger)
{
    if (isAccount(messenger))
        return accountApp(messenger) + text(" وصل شد!", " is connected!");
    if (messenger == gateway)
        return text("ایتا وصل شد!", "Eitaa connected!");
    return messenger == "bale" ? text("بازو وصل شد!", "Bot connected!")
                               : text("ربات وصل شد!", "Bot connected!");
}

QString nextStepOf(const QString& messenger)
{
    if (messenger == instagram)
        return text("حالا می توانید برای این پیج پست، ریلز و استوری بفرستید.",
            "You can now send posts, reels and stories to this page.");
    if (isAccount(messenger))
        return text(
            "گروه ها، کانال ها و چت های حساب شما خودشان خوانده می شوند. حالا اولین چت را اضافه کنید.",
            "Your account's groups, channels and chats are read by themselves. Now add your first chat.");
    if (messenger == gateway)
        return text("حالا کانالی را که می خواهید به آن پیام بفرستید اضافه کنید.",
            "Now add the channel you want to send to.");
    const auto english = "Now add the channel or group the bot will send messages to.";
    return messenger == "bale"
        ? text("حالا کانال یا گروهی را که بازو در آن پیام بفرستد اضافه کنید.", english)
        : text("حالا کانال یا گروهی را که ربات در آن پیام بفرستد اضافه کنید.", english);
}

QString addLabelOf(const QString& messenger, bool hasChats)
{
    if (messenger == gateway)
        return hasChats ? text("افزودن کانال", "Add channel")
                        : text("افزودن اولین کانال", "Add your first channel");
    return hasChats ? text("افزودن چت", "Add Chat")
                    : text("افزودن اولین چت", "Add your first chat");
}

}

Welcome welcomeOf(const platform::Platform& connected)
{
    const auto& messenger = connected.name;
    const auto account = connected.health().account.value_or(platform::WhatsappAccount());
    const auto phone = phoneOf(connected, account);
    const auto known
        = firstOf({ connected.fullname, account.displayName, account.fullname }).trimmed();
    const auto name = known.isEmpty() ? namelessOf(messenger, phone) : known;
    const bool hasPhone = isAccount(messenger) && messenger != instagram;
    const auto detail = hasPhone ? phone : handleOf(connected, account);
    return {
        .heading = headingOf(messenger),
        .nextStep = nextStepOf(messenger),
        .name = platform_kit::platformSetupDisplayText(name),
        .detail = detail == name ? QString() : detail,
        .addLabel = addLabelOf(messenger, connected.chats && !connected.chats->isEmpty()),
        .isAccount = isAccount(messenger),
    };
}

}

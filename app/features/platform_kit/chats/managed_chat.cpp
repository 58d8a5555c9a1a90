#include "features/platform_kit/chats/managed_chat.h"

#include "core/text/text.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::platform_kit {

namespace {

QString first(const QString& wanted, const QString& otherwise)
{
    return wanted.isEmpty() ? otherwise : wanted;
}

QString direction(bool receives, bool sends)
{
    if (receives && sends)
        return text("منبع و مقصد", "Source and destination");
    if (sends)
        return text("فقط مقصد", "Destination only");
    return receives ? text("فقط منبع", "Source only")
                    : text("اینجا نه ارسال ممکنه نه دریافت", "Can't send or receive here");
}

/// The signature and the replacements that the chat has, in words.
QStringList extrasOf(const platform::Chat& chat)
{
    QStringList extras;
    if (!chat.signature.trimmed().isEmpty())
        extras.append(text("امضا فعال", "Signature enabled"));
    const auto replacements = std::ranges::count_if(chat.replacements,
        [](const auto& replacement) { return !replacement.from.trimmed().isEmpty(); });
    if (replacements > 0) {
        extras.append(QString::number(replacements) + text(" جایگزینی متن", " text replacements"));
    }
    return extras;
}

QStringList reasonsOf(const platform::Chat& chat, const ManagedChatLook& look, bool receives)
{
    QStringList reasons;
    if (!receives && look.explainsReceiving) {
        reasons.append(first(first(look.cannotReceiveReason, chat.cannotReceiveReason),
            text(
                "این چت فعلاً نمی‌تواند منبع ارسال خودکار باشد.",
                "This chat cannot currently be used as an AutoSend source.")));
    }
    if (!chat.canSend) {
        reasons.append(first(chat.cannotSendReason,
            text("ارسال پیام به این چت ممکن نیست.", "Messages cannot be sent to this chat.")));
    }
    return reasons;
}

}

QString chatKind(const QString& type)
{
    if (type == "channel")
        return text("کانال", "Channel");
    return type == "group" ? text("گروه", "Group") : text("کاربر", "User");
}

QString chatIcon(const QString& type)
{
    if (type == "channel")
        return "campaign_outlined";
    return type == "group" ? "group_outlined" : "person_outlined";
}

ManagedChat managedChat(const platform::Chat& chat, const ManagedChatLook& look)
{
    const bool receives = look.canReceive.value_or(chat.canReceive);
    const auto extras = extrasOf(chat);
    QStringList details { first(look.kind, chatKind(chat.type)), look.detail,
        direction(receives, chat.canSend) };
    details.removeAll(QString());
    return { .chat = chat,
        .title = platformSetupDisplayText(chat.title),
        .icon = first(look.icon, chatIcon(chat.type)),
        .details = (details + extras).join("، "),
        .reasons = platformSetupDisplayText(reasonsOf(chat, look, receives).join('\n')),
        .settingsTip
        = (QStringList(text("امضا و جایگزینی متن", "Signature and text replacement")) + extras)
            .join('\n'),
        .isUsable = receives || chat.canSend,
        .hasExtras = !extras.isEmpty() };
}

}

#include "features/platform_kit/chats/account_chat.h"

#include "core/text/isolation.h"
#include "core/text/text.h"
#include "features/platform_data/platform_config.h"
#include "features/platform_kit/chats/managed_chat.h"

namespace palindorvex::platform_kit {

namespace {

using platform::WhatsappChat;

/// Whether AutoSend can forward the chat's messages.
bool canBeSource(const WhatsappChat& chat, const QString& messenger)
{
    return chat.canReceive && platform::platformConfig(messenger).canReceive;
}

bool isAddable(const WhatsappChat& chat, const QString& messenger)
{
    return chat.selectable && (chat.canSend || canBeSource(chat, messenger));
}

QString communityLabel(const QString& role)
{
    if (role == "community")
        return text("انجمن", "Community");
    if (role == "announcements")
        return text("اطلاع‌رسانی انجمن", "Community announcements");
    if (role == "general")
        return text("گروه عمومی انجمن", "Community general chat");
    return role == "group" ? text("گروه انجمن", "Community group") : QString();
}

QString roleLabel(const QString& role)
{
    if (role == "owner")
        return text("مالک", "Owner");
    if (role == "admin")
        return text("ادمین", "Admin");
    if (role == "member")
        return text("عضو", "Member");
    if (role == "subscriber")
        return text("دنبال‌کننده", "Subscriber");
    if (role == "editor" || role == "publisher")
        return text("ناشر", "Publisher");
    return role == "contact" ? text("مخاطب", "Contact") : QString();
}

/// How many people are in the chat; for a private chat on WhatsApp, the phone number.
QString sizeLabel(const WhatsappChat& chat, const QString& messenger)
{
    const bool isWhatsapp = messenger == "whatsapp";
    if (isWhatsapp && chat.type == "private")
        return isolateLtr("+" + QString(chat.value).remove("@s.whatsapp.net"));
    const bool isUnknown = isWhatsapp && chat.type == "group" && chat.membersCount == 0;
    if (!chat.membersCount || isUnknown || messenger == "eitaa_account")
        return {};
    const auto count = QString::number(*chat.membersCount);
    return chat.type == "channel" ? text(count + " دنبال‌کننده", count + " followers")
                                  : text(count + " عضو", count + " members");
}

QList<ChatMark> marksOf(const WhatsappChat& chat, const QString& messenger)
{
    QList<ChatMark> marks;
    const bool isPrivate = chat.type == "private";
    if (const auto label = communityLabel(chat.communityRole); !label.isEmpty()) {
        marks.append({ label, "groups_outlined",
            chat.notifiesAllMembers ? MarkTone::Notable : MarkTone::Quiet,
            !chat.notifiesAllMembers });
    }
    if (const auto label = roleLabel(chat.role); !label.isEmpty()) {
        const auto icon = chat.isAdmin.value_or(false) ? "shield_outlined" : "badge_outlined";
        marks.append({ isPrivate ? label : text("نقش شما: ", "Your role: ") + label, icon,
            MarkTone::Quiet, true });
    }
    if (const auto label = sizeLabel(chat, messenger); !label.isEmpty()) {
        marks.append(
            { label, isPrivate ? "phone_rounded" : "people_outlined", MarkTone::Quiet, true });
    }
    return marks;
}

QList<ChatMark> abilitiesOf(const WhatsappChat& chat, const QString& messenger)
{
    const bool isSource = canBeSource(chat, messenger);
    const bool canBeAdded = isAddable(chat, messenger);
    if (canBeAdded && chat.canSend && !chat.alreadyAdded && !isSource)
        return {};
    QList<ChatMark> abilities;
    if (chat.canSend) {
        abilities.append({ text("ارسال پیام", "Send messages"), "assets/icons/send-message.svg",
            MarkTone::Success });
    }
    if (isSource) {
        abilities.append({ text("دریافت پیام", "Receiving messages"),
            "assets/icons/receive-message.svg", MarkTone::Primary });
    }
    if (!chat.canSend && chat.canReceive)
        abilities.append({ text("فقط خواندنی", "Read only"), "lock", MarkTone::Quiet, true });
    if (!canBeAdded && !chat.alreadyAdded) {
        abilities.append(
            { text("غیرقابل افزودن", "Unavailable"), "block_rounded", MarkTone::Problem });
    }
    if (chat.alreadyAdded)
        abilities.append(
            { text("افزوده‌شده", "Already added"), "check", MarkTone::Success });
    return abilities;
}

QString communityHint(const WhatsappChat& chat)
{
    if (chat.notifiesAllMembers && !chat.alreadyAdded) {
        return text(
            "هر پیام اینجا به همه اعضای انجمن اعلان می‌دهد. برای جلوگیری از آن، گروه «عمومی» انجمن را انتخاب کنید.",
            "Every post here notifies all community members. To avoid that, choose the community's General chat.");
    }
    if (!chat.selectable) {
        return text(
            "خود انجمن را نمی‌توان انتخاب کرد. گروه «عمومی» یا «اطلاع‌رسانی» آن را انتخاب کنید.",
            "A community itself can't be chosen. Choose its General or Announcements chat.");
    }
    return {};
}

}

AccountChat accountChat(const WhatsappChat& chat, const QString& messenger)
{
    return { .value = chat.value,
        .title = chat.title,
        .icon = chatIcon(chat.type),
        .marks = marksOf(chat, messenger),
        .abilities = abilitiesOf(chat, messenger),
        .reason = chat.canSend ? QString() : chat.cannotSendReason,
        .communityHint = communityHint(chat),
        .isAddable = isAddable(chat, messenger),
        .isAdded = chat.alreadyAdded };
}

QList<ChatMark> accountChatCounts(const QList<WhatsappChat>& chats, const QString& messenger)
{
    if (!platform::platformConfig(messenger).canReceive || chats.isEmpty())
        return {};
    const auto added = std::ranges::count_if(chats, &WhatsappChat::alreadyAdded);
    const auto available = std::ranges::count_if(chats,
        [&](const WhatsappChat& chat) { return !chat.alreadyAdded && isAddable(chat, messenger); });
    const auto unavailable = chats.size() - added - available;
    const auto count
        = [](const QString& label, qsizetype number) { return label + QString::number(number); };
    return { { count(text("قابل افزودن: ", "Available: "), available), "add_circle_outline_rounded",
                 MarkTone::Primary },
        { count(text("افزوده‌شده: ", "Added: "), added), "checkCircle", MarkTone::Quiet,
            true },
        { count(text("غیرقابل افزودن: ", "Unavailable: "), unavailable), "block_rounded",
            unavailable ? MarkTone::Problem : MarkTone::Quiet, !unavailable } };
}

}

#include "features/platform_kit/chats/saved_chats.h"

#include "core/text/digits.h"
#include "core/text/search.h"
#include "core/text/text.h"
#include "features/platform_data/instagram_presentation.h"
#include "features/platform_data/platform_config.h"

namespace palindorvex::platform_kit {

using platform::Chat;

namespace {

/// From how many chats on there is a search; fewer are seen at a glance.
constexpr int worthSearching = 7;

QString roleOf(const Chat& chat, const QString& messenger)
{
    if (chat.role == "owner")
        return text("مالک", "Owner");
    if (chat.role == "admin")
        return text("ادمین", "Admin");
    if (chat.role == "member")
        return text("عضو", "Member");
    if (messenger == "eitaa_account" && chat.role == "subscriber")
        return text("دنبال‌کننده", "Subscriber");
    if (messenger == "eitaa_account" && chat.role == "contact")
        return text("مخاطب", "Contact");
    return {};
}

/// What the messenger's page shows differently from what the chat itself says.
ManagedChatLook lookOf(const Chat& chat, const QString& messenger)
{
    if (messenger == "whatsapp")
        return { .canReceive = chat.canSend || chat.canReceive };
    if (messenger == "splus" || messenger == "rubika_plus") {
        return {
            .canReceive = false,
            .cannotReceiveReason = text(
                "این اتصال فقط برای ارسال پیام است و نمی‌تواند منبع ارسال خودکار باشد.",
                "This connection supports outgoing messages only and cannot be an AutoSend source.")
        };
    }
    if (messenger == "eitaa")
        return { .canReceive = false, .cannotReceiveReason = eitaaOnlySends() };
    if (messenger == "instagram") {
        QStringList kind { platform::instagramChatTypeLabel(chat) };
        if (!chat.username.isEmpty())
            kind.append(platform::instagramHandle(chat.username));
        return { .canReceive = false,
            .explainsReceiving = false,
            .detail = roleOf(chat, messenger),
            .kind = kind.join("، ") };
    }
    return { .detail = roleOf(chat, messenger) };
}

}

QString eitaaOnlySends()
{
    return text("ایتا فقط پیام می فرستد. کانال ایتا می تواند مقصد ارسال خودکار باشد، نه منبع آن.",
        "Eitaa only sends. An Eitaa channel can be an AutoSend destination, not a source.");
}

void SavedChats::setDetail(const platform::Platform& detail)
{
    m_detail = detail;
    m_chats = detail.chats.value_or(QList<Chat>());
    m_chats.removeIf([](const Chat& chat) { return chat.type == "publication"; });
    update();
}

void SavedChats::setSearch(const QString& search)
{
    const auto wanted = search.trimmed();
    if (std::exchange(m_search, wanted) != wanted)
        update();
}

void SavedChats::setType(const QString& type)
{
    if (std::exchange(m_type, type) != type)
        update();
}

bool SavedChats::fits(const Chat& chat) const
{
    return (m_type == "all" || chat.type == m_type) && hasWords(chat.title, m_search);
}

void SavedChats::update()
{
    QList<ManagedChat> rows;
    for (const auto& chat : m_chats) {
        if (fits(chat))
            rows.append(managedChat(chat, lookOf(chat, m_detail.name)));
    }
    m_rows.update(rows);
    m_filters.update(filters());
    Q_EMIT changed();
}

QString SavedChats::count() const
{
    return isEmpty() ? QString() : localizedDigits(m_chats.size());
}

bool SavedChats::isSearchable() const
{
    return m_chats.size() >= worthSearching || !m_search.isEmpty() || m_type != "all";
}

QList<ChatFilter> SavedChats::filters() const
{
    if (platform::platformConfig(m_detail.name).chatTypes.size() == 1)
        return {};
    const auto filter = [this](const QString& type, const QString& name) {
        const auto count = std::ranges::count_if(
            m_chats, [&](const Chat& chat) { return type == "all" || chat.type == type; });
        return ChatFilter { type, name + " (" + localizedDigits(count) + ")" };
    };
    return { filter("all", text("همه", "All")), filter("channel", text("کانال ها", "Channels")),
        filter("group", text("گروه ها", "Groups")),
        filter("private",
            m_detail.name == "instagram" ? text("دایرکت‌ها", "Directs")
                                         : text("کاربر ها", "Users")) };
}

bool SavedChats::canSign() const { return std::ranges::any_of(m_chats, &Chat::canSend); }

}

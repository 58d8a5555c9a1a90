#include "features/connecting/accounts/account_chat_adding.h"

#include "core/text/text.h"
#include "features/platform_data/platform_config.h"

namespace palindorvex::connecting {

namespace {

QList<AddableKind> allKinds(bool isAnyChat)
{
    const auto subtitle = [isAnyChat](const QString& ofAnyChat, const QString& otherwise) {
        return isAnyChat ? ofAnyChat : otherwise;
    };
    return {
        { .type = "channel",
            .icon = "campaign_rounded",
            .tint = "#4F46E5",
            .title = text("کانال", "Channel"),
            .subtitle = subtitle(text("کانال خودتان یا کانالی که دنبال می کنید",
                                     "Your own channel or one you follow"),
                text("کانالی که حساب شما مدیر یا مالک آن است",
                    "A channel your account manages or owns")),
            .listName = text("کانال ها", "Channels"),
            .question = text("کانال را انتخاب کنید", "Pick the channel"),
            .success = text("کانال وصل شد!", "Channel connected!") },
        { .type = "group",
            .icon = "groups_rounded",
            .tint = "#0EA5E9",
            .title = text("گروه", "Group"),
            .subtitle
            = subtitle(text("هر گروهی که حساب شما در آن هست", "Any group your account is in"),
                text("گروهی که حساب شما عضو آن است", "A group your account is a member of")),
            .listName = text("گروه ها", "Groups"),
            .question = text("گروه را انتخاب کنید", "Pick the group"),
            .success = text("گروه وصل شد!", "Group connected!") },
        { .type = "private",
            .icon = "person_rounded",
            .tint = "#14B8A6",
            .title = text("یک نفر", "A person"),
            .subtitle = subtitle(
                text("یکی از مخاطب ها یا چت های شخصی شما", "One of your contacts or private chats"),
                text("کسی که قبلا با او پیام داده اید", "Someone you have messaged before")),
            .listName = text("کاربر ها", "Users"),
            .question = text("چت را انتخاب کنید", "Pick the chat"),
            .success = text("چت وصل شد!", "Chat connected!") },
    };
}

}

AccountChatAdding::AccountChatAdding(std::shared_ptr<platform::PlatformController> messengers)
    : m_messengers(std::move(messengers))
{
    connect(m_messengers.get(), &Controller::changed, this, &Controller::changed);
}

void AccountChatAdding::open(const QString& messenger)
{
    m_messenger = messenger;
    m_kinds = allKinds(addsAnyChat());
    const auto* config = platform::platformConfig(messenger);
    m_kinds.removeIf(
        [&](const AddableKind& kind) { return !config || !config->chatTypes.contains(kind.type); });
    restart();
}

void AccountChatAdding::choose(const QString& type)
{
    const auto chosen = std::ranges::find(m_kinds, type, &AddableKind::type);
    if (chosen == m_kinds.end())
        return;
    m_kind = *chosen;
    m_step = Chat;
    touch();
}

bool AccountChatAdding::isReloading() const
{
    return m_step == Chat && m_messengers->accountChatsLoading(m_messenger, m_kind.type).isRunning;
}

bool AccountChatAdding::isAdding() const
{
    const auto adding = "addChat:" + m_messenger + ":";
    return std::ranges::any_of(
        m_messengers->busy(), [&](const QString& key) { return key.startsWith(adding); });
}

void AccountChatAdding::reload()
{
    if (isReloading())
        return;
    if (m_messenger == "whatsapp")
        m_messengers->loadWhatsappChats(m_kind.type);
    else if (m_messenger == "splus")
        m_messengers->loadSplus(m_kind.type, {}, true);
    else if (m_messenger == "rubika_plus")
        m_messengers->loadRubikaPlus(m_kind.type, {}, true);
    else
        m_messengers->loadEitaaAccount(m_kind.type);
}

void AccountChatAdding::finish(const platform::Chat& chat)
{
    // The answer may come when the user has gone back to the kinds.
    if (m_step != Chat)
        return;
    m_added = chat;
    m_step = Done;
    touch();
}

void AccountChatAdding::restart()
{
    m_step = Kind;
    touch();
}

}

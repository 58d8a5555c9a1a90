/*
 * Leads through adding a chat from the user's account in three steps: Kind, Chat and Done. open
 * prepares the kinds for one messenger, choose goes on to the chats, and finish records the added
 * chat. Loading and adding run in the shared messenger controller, whose changes are passed on as
 * this controller's own.
 */
#include "features/connecting/accounts/account_chat_adding.h"

#include "core/text/text.h"

namespace palindorvex::connecting {

namespace {

QString subtitleOf(const QString& type, bool isAnyChat)
{
    if (type == "channel")
        return isAnyChat
            ? text("کانال خودتان یا کانالی که دنبال می کنید", "Your own channel or one you follow")
            : text("کانالی که حساب شما مدیر یا مالک آن است",
                  "A channel your account manages or owns");
    if (type == "group")
        return isAnyChat
            ? text("هر گروهی که حساب شما در آن هست", "Any group your account is in")
            : text("گروهی که حساب شما عضو آن است", "A group your account is a member of");
    // Any type other than channel and group is worded as a private chat.
    return isAnyChat
        ? text("یکی از مخاطب ها یا چت های شخصی شما", "One of your contacts or private chats")
        : text("کسی که قبلا با او پیام داده اید", "Someone you have messaged before");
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
    m_kinds = addableKinds();
    for (auto& kind : m_kinds)
        kind.subtitle = subtitleOf(kind.type, addsAnyChat());
    // Keeps only the kinds that the messenger's configuration lists, so choose can't find any
    // other.
    m_kinds.removeIf([&](const AddableKind& kind) {
        return !platform::platformConfig(messenger).chatTypes.contains(kind.type);
    });
    restart();
}

void AccountChatAdding::choose(const QString& type)
{
    const auto chosen = std::ranges::find(m_kinds, type, &AddableKind::type);
    // An unknown type leaves the step and the former kind as they are.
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
    // The colon at the end closes the name: "addChat:ab:" does not match a key of the messenger
    // "abc".
    const auto adding = "addChat:" + m_messenger + ":";
    return std::ranges::any_of(
        m_messengers->busy(), [&](const QString& key) { return key.startsWith(adding); });
}

void AccountChatAdding::reload()
{
    // A second request is not started while the list of this kind is still loading.
    if (isReloading())
        return;
    // The service gives the whole list page by page. Searching again finds a chat that stands far
    // down in it.
    const auto* lists = std::as_const(*m_messengers).state().accountChats(m_messenger);
    // Carries the current search over into the reload; without any lists yet, the search is empty.
    const auto search = lists ? lists->value(m_kind.type).search : QString();
    m_messengers->loadAccountChats(m_messenger, m_kind.type, search, true);
}

void AccountChatAdding::finish(const platform::Chat& chat)
{
    // The user may have gone back to the kinds before the service has answered.
    if (m_step != Chat)
        return;
    m_added = chat;
    m_step = Done;
    touch();
}

void AccountChatAdding::restart()
{
    // Only the step goes back. The chosen kind and the added chat keep their values until they are
    // set again.
    m_step = Kind;
    touch();
}

}

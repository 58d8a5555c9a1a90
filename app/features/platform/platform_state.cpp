#include "features/platform/platform_state.h"

namespace palindorvex::platform {

const AccountChatsByType* PlatformState::accountChats(const QString& name) const
{
    if (name == "whatsapp")
        return &whatsappChatsByType;
    if (name == "rubika_plus")
        return &rubikaPlusChatsByType;
    if (name == "splus")
        return &splusChatsByType;
    return name == "eitaa_account" ? &eitaaAccountChatsByType : nullptr;
}

AccountChatsByType* PlatformState::accountChats(const QString& name)
{
    return const_cast<AccountChatsByType*>(std::as_const(*this).accountChats(name));
}

}

/*
 * Maps a messenger's key to the member with its account's chat lists; the pointer leads into the
 * state and lasts no longer than it.
 */
#include "features/platform/platform_state.h"

namespace palindorvex::platform {

AccountChatsByType* PlatformState::accountChats(const QString& name)
{
    if (name == "whatsapp")
        return &whatsappChatsByType;
    if (name == "rubika_plus")
        return &rubikaPlusChatsByType;
    if (name == "splus")
        return &splusChatsByType;
    return name == "eitaa_account" ? &eitaaAccountChatsByType : nullptr;
}

const AccountChatsByType* PlatformState::accountChats(const QString& name) const
{
    // The lookup itself changes nothing, so both overloads share one list of keys.
    return const_cast<PlatformState*>(this)->accountChats(name);
}

}

#pragma once

#include "features/messengers/accounts/account_state.h"

namespace palindorvex::messengers {

/// Whether the page shows an account instead of the steps to link one. An account keeps its page
/// while its connection is in trouble.
bool isWhatsappLinked(const platform::Platform& detail);
/// Whether a new link wouldn't help. The page then shows what is wrong instead of the steps.
bool isWhatsappBlocked(const platform::Platform& detail);

/// The name or phone number of the linked account; empty where both are unknown.
QString whatsappAccountName(const platform::Platform& detail);
AccountState whatsappState(const platform::Platform& detail);
/// The state that the head of WhatsApp's page shows.
platform_kit::PlatformStatus whatsappHeadline(const platform::Platform& detail);

}

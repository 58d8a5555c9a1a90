#pragma once

#include "features/messengers/accounts/account_state.h"

namespace palindorvex::messengers {

/// Whether there is something to show, and not only steps to link it: an account whose link is in
/// trouble keeps its page.
bool isWhatsappLinked(const platform::Platform& detail);
/// No new link would help: the page tells what is wrong in place of the steps.
bool isWhatsappBlocked(const platform::Platform& detail);

/// As the account calls itself; empty where nothing is known of it.
QString whatsappAccountName(const platform::Platform& detail);
AccountState whatsappState(const platform::Platform& detail);
/// For the head of its page.
platform_kit::PlatformStatus whatsappHeadline(const platform::Platform& detail);

}

#pragma once

#include "core/state/container.h"
#include "engine/services.h"

#include <QUrl>

namespace palindorvex {

/// Given by the program at start-up, from what the host registered.
inline const Provider<engine::UrlLauncher> urlLauncherProvider { "urlLauncherProvider",
    Lifetime::Run, [](Container&) -> std::shared_ptr<engine::UrlLauncher> { return nullptr; } };

/// Whether an address from outside may be handed to the system: web pages, mails, calls and places.
bool isOpenable(const QUrl& address);

/// Whether a program took it.
bool openAddress(const QUrl& address);

/// Opens a page in the browser; whether it did. Anything but a web address is refused.
bool openWebPage(const QUrl& address);

/// The product's own pages.
QUrl privacyUrl();
QUrl termsUrl();

}

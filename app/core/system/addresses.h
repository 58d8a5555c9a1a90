#pragma once

#include "core/system/native_services.h"

#include <QUrl>

namespace palindorvex {

/// Whether an address from outside may be handed to the system: web pages, mails, calls and places.
bool isOpenable(const QUrl& address);

/// Opens an address with the system's program for it; false when it isn't openable or no program
/// takes it.
bool openAddress(const QUrl& address);

/// Opens a web page in the browser; false when that failed, and for any other kind of address.
bool openWebPage(const QUrl& address);

/// The address, or nothing when it isn't on the web: other people chose it, and it might lead to a
/// file of this computer or its network.
QString webAddress(const QString& address);

/// The product's pages on its own site.
QUrl privacyUrl();
QUrl termsUrl();

}

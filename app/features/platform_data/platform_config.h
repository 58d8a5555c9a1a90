#pragma once

#include <QStringList>

namespace palindorvex::platform {

/// What never changes about one messenger. Its name and logo are in `core/design/messengers.h`.
struct PlatformConfig {
    /// The messenger's key.
    QString name;
    /// Which types of chats the messenger has, out of "private", "group" and "channel".
    QStringList chatTypes;
    /// Whether the service receives the messages of the messenger's chats, and can forward them.
    bool canReceive = false;
    /// Whether the user signs in with a phone number and a code.
    bool accountLogin = false;

    /// Whether the user's own account is connected, with all its chats. Other messengers are
    /// connected by a bot, or by the gateway to Eitaa's channels.
    bool isAccount() const { return accountLogin || name == "whatsapp"; }
};

/// One row for each messenger that has a page, except Instagram, which shares nothing with them.
const QList<PlatformConfig>& platformConfigs();
/// The row of that messenger; a row without a name when the messenger isn't listed.
const PlatformConfig& platformConfig(const QString& name);

/// Whether there is a route with the messenger's key as its name.
bool hasPage(const QString& messenger);

/// The messengers that the user may connect in this build.
QStringList connectablePlatforms();

/// The section of the directory in which a messenger is listed.
enum class PlatformGroup { Connected, Attention, NotConnected };

/// The colour of a messenger's state: that of success, of a warning, of an error, or muted.
enum class PlatformTone { Good, Waiting, Problem, Quiet };

}

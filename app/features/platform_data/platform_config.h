#pragma once

#include <QStringList>

namespace palindorvex::platform {

/// What is fixed of one messenger's page. Its name and logo are in `core/design/messengers.h`.
struct PlatformConfig {
    /// The messenger's key.
    QString name;
    /// "private", "group" and "channel", as far as it has them.
    QStringList chatTypes;
    /// The service receives the messages of its chats, and can forward them.
    bool canReceive = false;
    /// The user signs in with a phone number and a code.
    bool accountLogin = false;

    /// The user's own account is connected, with all its chats. The other messengers are connected
    /// by a bot, or by the gateway to Eitaa's channels.
    bool isAccount() const { return accountLogin || name == "whatsapp"; }
};

/// One row for each messenger that has a page, except Instagram, which shares nothing with them.
const QList<PlatformConfig>& platformConfigs();
/// The messenger's row; one without a name for any other messenger.
const PlatformConfig& platformConfig(const QString& name);

/// Whether there is a route with the messenger's key as its name.
bool hasPage(const QString& messenger);

/// The messengers that the user may connect in this build.
QStringList connectablePlatforms();

/// The section of the directory in which a messenger is listed.
enum class PlatformGroup { Connected, Attention, NotConnected };

/// How its state looks there: in the colour of success, of a warning, of an error, or muted.
enum class PlatformTone { Good, Waiting, Problem, Quiet };

}

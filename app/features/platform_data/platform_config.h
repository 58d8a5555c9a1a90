#pragma once

#include <QObject>
#include <QStringList>

namespace palindorvex::platform {

/// What is fixed of one messenger's page. Its name and logo are in `core/design/messengers.h`.
struct PlatformConfig {
    Q_GADGET
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QStringList chatTypes MEMBER chatTypes)
    Q_PROPERTY(bool accountLogin MEMBER accountLogin)
public:
    /// The messenger's key.
    QString name;
    /// "private", "group" and "channel", as far as it has them.
    QStringList chatTypes;
    /// The user signs in with a phone number and a code.
    bool accountLogin = false;
    bool operator==(const PlatformConfig&) const = default;
};

/// The messenger's row, or null for one without a page of this kind.
const PlatformConfig* platformConfig(const QString& name);
const QList<PlatformConfig>& platformConfigs();

/// The messengers that the user may connect in this build, in the order in which they are offered.
QStringList connectablePlatforms();

/// The section of the directory in which a messenger is listed.
enum class PlatformGroup { Connected, Attention, NotConnected };

/// How its state looks there: in the colour of success, of a warning, of an error, or muted.
enum class PlatformTone { Good, Waiting, Problem, Quiet };

}

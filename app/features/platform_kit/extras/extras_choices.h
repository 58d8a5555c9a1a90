#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

// What there is to choose from, for a signature and for a replacement.
namespace palindorvex::platform_kit {

struct ExtrasChoice {
    Q_GADGET
    QML_VALUE_TYPE(extrasChoice)
    Q_PROPERTY(QString key MEMBER key)
    Q_PROPERTY(QString label MEMBER label)
public:
    QString key;
    QString label;
    bool operator==(const ExtrasChoice&) const = default;
};

struct ExtrasChoices {
    Q_GADGET
    QML_VALUE_TYPE(extrasChoices)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QList<palindorvex::platform_kit::ExtrasChoice> choices MEMBER choices)
public:
    /// The option that is chosen, such as "position".
    QString name;
    QString title;
    QList<ExtrasChoice> choices;
    bool operator==(const ExtrasChoices&) const = default;
};

/// Where a signature stands, what is between it and the message, and which messages get it.
const QList<ExtrasChoices>& signatureChoices();
/// How a text is searched for.
const ExtrasChoices& matchChoices();
/// What the service fills in when it sends: keys to be written into a text.
const ExtrasChoices& variableChoices();

}

#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

// The options of a signature and of a replacement, each with its choices.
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
    /// The option that has these choices, such as "position".
    QString name;
    QString title;
    QList<ExtrasChoice> choices;
    bool operator==(const ExtrasChoices&) const = default;
};

/// Choices for the place of a signature, the gap between it and the message, and which messages get
/// a signature.
const QList<ExtrasChoices>& signatureChoices();
/// Choices for how the text to replace is searched for.
const ExtrasChoices& matchChoices();
/// Placeholders that the user can write into a text. The service fills them in when it sends.
const ExtrasChoices& variableChoices();

}

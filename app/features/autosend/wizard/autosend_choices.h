#pragma once

#include "features/autosend/autosend_face.h"

namespace palindorvex::autosend {

/// A messenger to choose for the sources. It is available when posts can be taken from it.
struct AutosendSourceMessenger {
    Q_GADGET
    QML_VALUE_TYPE(autosendSourceMessenger)
    Q_PROPERTY(QString platform MEMBER platform)
    Q_PROPERTY(bool isAvailable MEMBER isAvailable)
    Q_PROPERTY(bool isChosen MEMBER isChosen)
public:
    QString platform;
    bool isAvailable = false;
    bool isChosen = false;
    bool operator==(const AutosendSourceMessenger&) const = default;
};

/// A chat to choose as a source, or for the reports.
struct AutosendChoice {
    Q_GADGET
    QML_VALUE_TYPE(autosendChoice)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(palindorvex::autosend::AutosendFace face MEMBER face)
    Q_PROPERTY(QString subtitle MEMBER subtitle)
    Q_PROPERTY(bool isChosen MEMBER isChosen)
    Q_PROPERTY(bool isEnabled MEMBER isEnabled)
public:
    qint64 id = 0;
    AutosendFace face;
    /// The kind of the chat, or why it can't be chosen.
    QString subtitle;
    bool isChosen = false;
    bool isEnabled = true;
    bool operator==(const AutosendChoice&) const = default;
};

/// What the wizard's preview shows: the first source, how many destinations there are, and the chat
/// for reports, as far as they are chosen.
struct AutosendRoute {
    Q_GADGET
    QML_VALUE_TYPE(autosendRoute)
    Q_PROPERTY(bool hasSource MEMBER hasSource)
    Q_PROPERTY(palindorvex::autosend::AutosendFace source MEMBER source)
    /// How many destinations there are: "۱۲ مقصد"; empty when there are none.
    Q_PROPERTY(QString targets MEMBER targets)
    /// The messengers on which the destinations are.
    Q_PROPERTY(QStringList platforms MEMBER platforms)
    Q_PROPERTY(bool hasStatusChat MEMBER hasStatusChat)
    Q_PROPERTY(palindorvex::autosend::AutosendFace statusChat MEMBER statusChat)
    Q_PROPERTY(bool isComplete READ isComplete)
public:
    bool hasSource = false;
    AutosendFace source;
    QString targets;
    QStringList platforms;
    bool hasStatusChat = false;
    AutosendFace statusChat;
    bool isComplete() const { return hasSource && hasStatusChat && !targets.isEmpty(); }
    bool operator==(const AutosendRoute&) const = default;
};

}

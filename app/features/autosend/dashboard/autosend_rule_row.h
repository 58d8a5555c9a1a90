#pragma once

#include "features/autosend/autosend_face.h"
#include "features/autosend/autosend_state.h"

namespace palindorvex::autosend {

/// A rule as its card in RuleSwitcher shows it.
struct AutosendRuleRow {
    Q_GADGET
    QML_VALUE_TYPE(autosendRuleRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(palindorvex::autosend::AutosendFace face MEMBER face)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString summary MEMBER summary)
    Q_PROPERTY(bool isOn MEMBER isOn)
    Q_PROPERTY(QString status MEMBER status)
    Q_PROPERTY(bool isShown MEMBER isShown)
public:
    qint64 id = 0;
    /// The rule's first source; without a platform when the rule has none.
    AutosendFace face;
    QString title;
    /// How many sources and destinations the rule has: "از ۲ منبع به ۴۰ مقصد".
    QString summary;
    bool isOn = false;
    QString status;
    bool isShown = false;
    bool operator==(const AutosendRuleRow&) const = default;
};
QList<AutosendRuleRow> autosendRuleRows(const AutosendState& state);

/// What RuleSwitcher says about how many rules there can be.
struct AutosendRoom {
    Q_GADGET
    QML_VALUE_TYPE(autosendRoom)
    /// Whether RuleSwitcher is shown: the user has, or may have, more than one rule.
    Q_PROPERTY(bool isShown MEMBER isShown)
    Q_PROPERTY(bool canAdd MEMBER canAdd)
    Q_PROPERTY(QString count MEMBER count)
    Q_PROPERTY(QString left MEMBER left)
public:
    bool isShown = false;
    bool canAdd = false;
    /// How many rules there are, of how many: "۲ از ۵".
    QString count;
    /// How many more can be made: "۳ تای دیگه می‌تونی بسازی"; otherwise empty.
    QString left;
    bool operator==(const AutosendRoom&) const = default;
};
AutosendRoom autosendRoom(const AutosendState& state);

}

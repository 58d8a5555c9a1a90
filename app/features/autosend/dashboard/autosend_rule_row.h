#pragma once

#include "features/autosend/autosend_face.h"
#include "features/autosend/autosend_state.h"

namespace palindorvex::autosend {

/// A rule as the switcher shows it.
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
    /// Of the first source; without a platform when there is none.
    AutosendFace face;
    QString title;
    /// "از ۲ منبع به ۴۰ مقصد"
    QString summary;
    bool isOn = false;
    QString status;
    bool isShown = false;
    bool operator==(const AutosendRuleRow&) const = default;
};
QList<AutosendRuleRow> autosendRuleRows(const AutosendState& state);

/// What the switcher says about further rules.
struct AutosendRoom {
    Q_GADGET
    QML_VALUE_TYPE(autosendRoom)
    /// There is something to switch or to add.
    Q_PROPERTY(bool isShown MEMBER isShown)
    Q_PROPERTY(bool canAdd MEMBER canAdd)
    Q_PROPERTY(QString count MEMBER count)
    Q_PROPERTY(QString left MEMBER left)
public:
    bool isShown = false;
    bool canAdd = false;
    /// "۲ از ۵"
    QString count;
    /// "۳ تای دیگه می‌تونی بسازی"; empty when there is no room.
    QString left;
    bool operator==(const AutosendRoom&) const = default;
};
AutosendRoom autosendRoom(const AutosendState& state);

}

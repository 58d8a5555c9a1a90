#include "features/autosend/dashboard/autosend_rule_row.h"

#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::autosend {

QList<AutosendRuleRow> autosendRuleRows(const AutosendState& state)
{
    QList<AutosendRuleRow> rows;
    for (const auto& rule : state.items) {
        const auto sources = rule.sources();
        AutosendRuleRow row { .id = rule.id,
            .title = text("ارسال‌خودکار", "AutoSend"),
            .isOn = rule.status,
            .status = rule.status ? text("در حال کار", "Live") : text("خاموش", "Paused"),
            .isShown = rule.id == state.autoSendId };
        if (!sources.isEmpty()) {
            row.face = autosendFace(sources.first());
            row.title = row.face.title;
        }
        row.summary = text("از %1 منبع به %2 مقصد", "From %1 sources to %2 destinations")
                          .arg(localizedDigits(sources.size()),
                              localizedDigits(rule.destinations().size()));
        rows.append(row);
    }
    return rows;
}

AutosendRoom autosendRoom(const AutosendState& state)
{
    const auto most = state.limits.autosends;
    const auto used = state.items.size();
    const bool isUnlimited = most < 0;
    AutosendRoom room { .isShown = used > 1 || isUnlimited || most > 1,
        .canAdd = state.canAddAutosend() };
    room.count = text("%1 از %2", "%1 of %2")
                     .arg(localizedDigits(used),
                         isUnlimited ? text("نامحدود", "Unlimited") : localizedDigits(most));
    if (isUnlimited)
        room.left = text("هر چندتا که بخوای", "As many as you like");
    else if (room.canAdd)
        room.left = localizedDigits(most - used)
            + text(" تای دیگه می‌تونی بسازی", " more can be made");
    return room;
}

}

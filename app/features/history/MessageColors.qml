pragma Singleton

import QtQuick
import Palindorvex.Core

// The colours and icons for the results of sending messages.
QtObject {
    // Colours and icons in the order of `MessageState`.
    readonly property var states: [Theme.primary, Theme.success, Theme.tertiary, Theme.error,
        Theme.onSurfaceVariant]
    readonly property var stateIcons: ["clock", "checkCircle", "warning", "alert", "block_outlined"]
    // Colours and icons in the order of `Arrival`. `badges` are backgrounds for white icons, `arrivals` are for
    // texts and icons themselves.
    readonly property var badges: [Theme.success, Theme.error, Theme.tertiary, Theme.onSurfaceVariant,
        Theme.primary]
    readonly property var badgeMarks: ["check_rounded", "close_rounded", "priority_high_rounded",
        "remove_rounded", "schedule_rounded"]
    readonly property var arrivals: [Theme.success, Theme.error, Theme.warning, Theme.onSurfaceVariant,
        Theme.dark ? "#ECC142" : "#A87B00"]
    readonly property var arrivalIcons: ["checkCircle", "alert", "warning", "do_not_disturb_outlined", "clock"]
}

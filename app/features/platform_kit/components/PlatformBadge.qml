import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// What something can do or how it is doing, in a word.
//
//     PlatformBadge { text: …; tint: PlatformDesign.success; icon: "assets/icons/send-message.svg" }
//
// A muted one keeps the colour for its words alone.
Chip {
    id: root

    property color tint: Theme.onSurfaceVariant
    property bool muted

    radius: 7
    ink: tint
    color: muted ? PlatformDesign.fill : Theme.alpha(tint, 12)
    border.width: 1
    border.color: muted ? Theme.outline : Theme.alpha(tint, 38)
}

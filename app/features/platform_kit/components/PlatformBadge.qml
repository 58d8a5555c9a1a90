import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// A small badge that says in a word what something can do, or how it is doing.
//
//     PlatformBadge { text: …; tint: PlatformDesign.success; icon: "assets/icons/send-message.svg" }
//
// With `muted`, only the words have the colour.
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

import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// A chat's badges, side by side: ChatMarks { width: parent.width; marks: row.marks }
Flow {
    id: root

    property list<chatMark> marks

    // The colour for each MarkTone, in its order.
    readonly property var tints: [
        Theme.onSurfaceVariant, Theme.primary, PlatformDesign.success, Theme.tertiary, PlatformDesign.error
    ]

    spacing: 6
    visible: marks.length

    Repeater {
        model: root.marks

        PlatformBadge {
            required property chatMark modelData

            width: Math.min(implicitWidth, root.width)
            text: modelData.text
            icon: modelData.icon
            tint: root.tints[modelData.tone]
            muted: modelData.isMuted
        }
    }
}

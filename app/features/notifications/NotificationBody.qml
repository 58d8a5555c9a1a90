import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The text of a notification. While it is folded, only its first lines show.
Item {
    id: root

    property alias text: full.text
    property bool isFolded

    implicitHeight: full.height + 4
    clip: unfolding.running

    Label {
        id: full
        y: 4
        width: parent.width
        textFormat: Text.PlainText
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
        lineHeight: 1.05
        wrapMode: Text.Wrap
        maximumLineCount: root.isFolded ? 4 : Number.MAX_SAFE_INTEGER
        elide: Text.ElideRight
        horizontalAlignment: Text.AlignLeft
    }
    Behavior on implicitHeight {
        enabled: root.visible

        NumberAnimation {
            id: unfolding
            duration: Theme.duration(250)
            easing.type: Easing.OutCubic
        }
    }
}

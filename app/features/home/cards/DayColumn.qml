import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

Item {
    id: root

    required property dayBar row

    // The height of the bar, which grows from 0 when the card appears.
    property real share: isGrown ? row.share : 0
    property bool isGrown

    Component.onCompleted: isGrown = true
    Accessible.role: Accessible.StaticText
    Accessible.name: row.words
    ToolTip.text: row.words
    ToolTip.visible: pointer.hovered

    Behavior on share {
        SoftAnimation {
            duration: Theme.duration(700)
        }
    }
    HoverHandler {
        id: pointer
    }
    Rectangle {
        id: bar
        anchors { horizontalCenter: parent.horizontalCenter; bottom: letter.top; bottomMargin: 2 }
        width: 14
        height: Math.max(4, 72 * root.share)
        radius: Math.min(5, height / 2)
        color: root.row.isEmpty ? Theme.outline : Theme.primary

        Rectangle {
            width: parent.width
            height: Math.max(3, parent.height * root.row.failedShare)
            visible: root.row.failedShare > 0
            radius: Math.min(parent.radius, height / 2)
            color: FeedColors.danger
        }
    }
    Label {
        id: letter
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        text: root.row.letter
        font: Theme.labelSmall
        color: Theme.onSurfaceVariant
        Accessible.ignored: true
    }
}

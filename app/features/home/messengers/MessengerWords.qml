import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

Column {
    id: root

    required property messengerStateRow row
    property color problem

    readonly property bool hasProblem: row.tone >= 0
    readonly property color ink: hasProblem ? problem : row.isSending ? Theme.onSurfaceVariant : Theme.tertiary

    spacing: 2

    Item {
        width: parent.width
        height: Math.max(name.height, pill.visible ? pill.height : 0)

        Label {
            id: name
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            width: Math.min(Math.ceil(implicitWidth), parent.width - (pill.visible ? pill.width + 6 : 0))
            text: root.row.name
            font: Theme.font(15, 700)
            elide: Text.ElideRight
        }
        FeedPill {
            id: pill
            anchors { left: name.right; leftMargin: 6; verticalCenter: parent.verticalCenter }
            visible: text
            text: root.row.service
            tint: root.row.isServiceDown ? FeedColors.danger : Theme.warning
        }
    }
    Item {
        width: parent.width
        height: Math.max(fullname.height, handle.height)
        visible: root.row.fullname || root.row.handle

        Label {
            id: fullname
            anchors.left: parent.left
            width: Math.min(Math.ceil(implicitWidth), parent.width)
            text: root.row.fullname
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            maximumLineCount: 1
            elide: Text.ElideRight
        }
        Label {
            id: handle
            anchors { left: fullname.right; leftMargin: root.row.fullname ? 6 : 0; right: parent.right }
            text: root.row.handle
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            elide: Text.ElideRight
        }
    }
    Item {
        width: parent.width
        height: detail.height

        AppIcon {
            id: mark
            anchors.left: parent.left
            y: 2
            visible: root.hasProblem || !root.row.isSending
            icon: root.hasProblem ? "alert" : "pause_rounded"
            size: 14
            color: root.ink
        }
        Label {
            id: detail
            anchors { left: parent.left; leftMargin: mark.visible ? 18 : 0; right: parent.right }
            text: root.row.detail
            font: Theme.font(11, mark.visible ? 700 : 500)
            color: Theme.readable(root.ink)
            wrapMode: Text.Wrap
            maximumLineCount: 2
            elide: Text.ElideRight
        }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Send

// How the message fares on one messenger.
Item {
    id: root

    required property sendingRow row
    property bool isFirst

    signal retried

    implicitHeight: Math.max(68, texts.height + 24)

    Divider {
        anchors { left: parent.left; right: parent.right; leftMargin: 12; rightMargin: 12 }
        visible: !root.isFirst
    }
    Rectangle {
        id: logo
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        width: 40
        height: 40
        radius: 11
        color: Theme.surfaceContainerHigh
        border.color: Theme.outline

        AppIcon {
            anchors.centerIn: parent
            icon: Messengers.icon(root.row.platform)
            size: 24
        }
    }
    Column {
        id: texts
        anchors { left: logo.right; leftMargin: 12; right: actions.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
        spacing: 2

        Label {
            width: parent.width
            text: Messengers.name(root.row.platform)
            font: Theme.font(14, 700)
            elide: Text.ElideRight
        }
        Label {
            objectName: "sending-status-" + root.row.platform
            width: parent.width
            visible: text
            text: root.row.status
            font: Theme.bodySmall
            color: root.row.hasFailed ? Theme.error : Theme.onSurfaceVariant
            wrapMode: Text.Wrap
        }
    }
    Row {
        id: actions
        anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
        spacing: 6

        Button {
            objectName: "sending-retry-" + root.row.platform
            anchors.verticalCenter: parent.verticalCenter
            visible: root.row.canRetry || root.row.isRetrying
            flat: true
            busy: root.row.isRetrying
            icon.name: "refresh"
            text: App.text("تلاش مجدد", "Try again")
            onClicked: root.retried()
        }
        BouncingDots {
            anchors.verticalCenter: parent.verticalCenter
            visible: root.row.isMoving
            size: 6
        }
        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            visible: !root.row.isMoving
            icon: root.row.icon
            size: 22
            color: Theme[root.row.tint]
        }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// How the link to a messenger is doing and when it was last checked, with the button that checks it again.
Item {
    id: root

    required property MessengerTasks tasks
    required property platformStatus status
    property string icon
    property string checkedAt
    property bool isLoading
    property alias check: check

    readonly property color ink: PlatformDesign.tones[status.tone]

    implicitHeight: Math.max(check.height, words.height)

    AppIcon {
        id: sign
        anchors { left: parent.left; verticalCenter: check.verticalCenter }
        icon: root.icon
        size: 20
        color: root.ink
    }
    Column {
        id: words
        anchors {
            left: sign.right
            leftMargin: 10
            right: check.left
            rightMargin: 4
        }
        y: Math.max(0, (check.height - height) / 2)

        Label {
            objectName: root.tasks.messenger + "-account-status"
            width: parent.width
            text: root.status.label
            font: Theme.font(13, 700)
            color: root.ink
            wrapMode: Text.Wrap
        }
        PanelNote {
            width: parent.width
            text: root.checkedAt
        }
    }
    ToolButton {
        id: check
        objectName: root.tasks.messenger + "-check-connection"
        // The button stands at the top, so that it keeps its place when the status gets more lines.
        anchors { right: parent.right; rightMargin: -8; top: parent.top }
        implicitWidth: 48
        implicitHeight: 48
        icon { name: "refresh"; width: 18; height: 18 }
        text: App.text("بررسی اتصال", "Check connection")
        busy: root.tasks.task === "check" || (!root.tasks.isBusy && root.isLoading)
        enabled: !root.tasks.isBusy
        onClicked: root.tasks.check()
    }
}

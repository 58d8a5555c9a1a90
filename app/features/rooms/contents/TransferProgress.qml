import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The progress of a download as a thin line with its percentage, and a button that stops it.
Item {
    id: root

    // From 0 to 1; 0 while the size of the file is not known.
    required property real progress
    required property string label

    signal cancelled

    implicitHeight: 28

    ProgressBar {
        anchors { left: parent.left; right: share.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
        height: 3
        value: root.progress
        indeterminate: root.visible && !root.progress
    }
    ChatLabel {
        id: share
        anchors { right: stop.left; rightMargin: 2; verticalCenter: parent.verticalCenter }
        look: ChatTokens.meta
        text: root.progress ? App.digits(Math.round(100 * root.progress)) + App.text("٪", "%") : root.label
        Accessible.ignored: true
    }
    ToolButton {
        id: stop
        objectName: "transfer-cancel"
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: 28
        height: 28
        padding: 6
        icon.name: "close"
        icon.width: 15
        icon.height: 15
        text: App.text("انصراف", "Cancel")
        onClicked: root.cancelled()
    }
}

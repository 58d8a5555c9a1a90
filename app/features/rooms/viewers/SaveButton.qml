import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// The button that saves what a viewer shows on this device.
Item {
    id: root

    required property RoomFile file

    implicitWidth: 40
    implicitHeight: 40

    ToolButton {
        objectName: "viewer-save"
        visible: !root.file.isHere && !root.file.isLoading
        icon.name: "download_rounded"
        icon.color: "white"
        text: App.text("ذخیره", "Save")
        onClicked: root.file.load()
    }
    ProgressRing {
        anchors.centerIn: parent
        visible: root.file.isLoading
        width: 20
        height: 20
        stroke: 2
        value: root.file.progress
        spinning: visible && !root.file.progress
        color: "white"
        trackColor: "#40FFFFFF"
    }
    AppIcon {
        objectName: "viewer-saved"
        anchors.centerIn: parent
        visible: root.file.isHere
        icon: "check_circle_rounded"
        size: 24
        color: ChatTokens.success
        Accessible.ignored: false
        Accessible.role: Accessible.AlertMessage
        Accessible.name: App.text("ذخیره شده", "Saved")
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Scenes

// The upper part of a phone, with the messenger's name above it.
Rectangle {
    id: root

    required property SceneController controller
    required property int brand
    property real maximumPhoneWidth: 340

    readonly property var labels: [
        App.text("در تلگرام شما", "In your Telegram"), App.text("در بله شما", "In your Bale"),
        App.text("در روبیکای شما", "In your Rubika"), App.text("در گوشی شما", "On your phone")
    ]
    readonly property var icons: ["telegram", "bale", "rubika", "eitaa"]

    implicitWidth: 384
    implicitHeight: content.height + 10
    radius: 22
    color: Theme.dark ? Theme.surfaceContainerHigh : "#E9EEF6"
    // Only the upper part of the phone is in sight, so its shadow is cut off at the lower edge.
    clip: true
    border.color: Theme.alpha(Theme.outlineVariant, 120)

    Column {
        id: content
        anchors { left: parent.left; right: parent.right; top: parent.top; leftMargin: 22; rightMargin: 22; topMargin: 10 }
        spacing: 8

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 6

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "assets/icons/" + root.icons[root.brand] + ".svg"
                size: 14
            }
            Label {
                text: root.labels[root.brand]
                font: Theme.font(11.5, 700)
                color: Theme.onSurfaceVariant
                Accessible.ignored: true
            }
        }
        ScenePicture {
            anchors.horizontalCenter: parent.horizontalCenter
            width: Math.min(root.maximumPhoneWidth, parent.width)
            height: width * 340 / 260
            controller: root.controller
            radius: 18

            SoftShadow {
                anchors.fill: parent
                z: -1
                blur: 20
                offset: 6
                color: Theme.alpha("black", Theme.dark ? 90 : 34)
            }
        }
    }
}

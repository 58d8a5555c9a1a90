import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// Takes the place of a clip that is still loading or can't be played.
Item {
    id: root

    required property ClipPlayer player

    anchors.fill: parent
    visible: !player.isReady

    BouncingDots {
        anchors.centerIn: parent
        visible: !root.player.hasFailed
    }
    Column {
        anchors.centerIn: parent
        visible: root.player.hasFailed
        spacing: 8

        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            text: App.text("این فایل پخش نشد", "This file couldn't be played")
            color: Theme.onSurfaceVariant
        }
        Button {
            objectName: "clip-retry"
            anchors.horizontalCenter: parent.horizontalCenter
            flat: true
            icon.name: "refresh"
            text: App.text("تلاش مجدد", "Try again")
            onClicked: root.player.open()
        }
    }
}

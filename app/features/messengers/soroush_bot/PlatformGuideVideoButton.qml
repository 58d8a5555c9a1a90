import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Messengers

// A button that opens a short clip of how something is done:
//
//     PlatformGuideVideoButton {
//         width: parent.width
//         video: "assets/videos/bale-add-bot-admin-20261031.mp4"
//         text: App.text("دیدن ویدیوی آموزشی", "Watch the video guide")
//     }
Item {
    id: root

    required property string video
    property alias text: button.text

    implicitWidth: button.implicitWidth
    implicitHeight: button.implicitHeight

    Button {
        id: button
        anchors.left: parent.left
        width: Math.min(implicitWidth, parent.width)
        outlined: true
        icon.name: "play_circle_outlined"
        onClicked: clip.open()
    }
    OnDemand {
        id: clip

        PlatformGuideVideoDialog {
            video: root.video
        }
    }
}

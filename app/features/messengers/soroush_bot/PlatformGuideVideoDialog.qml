import QtQuick
import QtMultimedia
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Messengers

// Plays a clip over the page, in a loop and without sound. A press pauses it or lets it go on.
Dialog {
    id: root

    required property string video

    readonly property rect frame: picture.sourceRect
    readonly property real ratio: frame.width > 0 ? frame.height / frame.width : 1

    maximumWidth: 420
    margins: 20
    width: Math.min(maximumWidth, parent.width - 40, (parent.height - 40) / ratio)
    height: ratio * width
    padding: 0
    topPadding: 0
    bottomPadding: 0
    title: App.text("ویدیوی آموزشی", "Video guide")
    header: null
    footer: null
    onAboutToShow: clip.play(picture)
    onClosed: clip.close()

    GuideClip {
        id: clip
        video: root.video
    }
    contentItem: Item {
        Rounded {
            anchors.fill: parent
            radius: 20

            VideoOutput {
                id: picture
                anchors.fill: parent
            }
        }
        BusyIndicator {
            anchors.centerIn: parent
            visible: !clip.isReady && !clip.hasFailed
        }
        Label {
            anchors.centerIn: parent
            width: parent.width - 48
            visible: clip.hasFailed
            text: App.text("ویدیو پخش نشد.", "The video couldn't be played.")
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
            Accessible.role: Accessible.AlertMessage
        }
        AbstractButton {
            objectName: "guide-video-toggle"
            anchors.fill: parent
            visible: clip.isReady && !clip.hasFailed
            focus: true
            text: clip.isPlaying ? App.text("توقف", "Pause") : App.text("پخش", "Play")
            onClicked: clip.toggle()

            // The disc keeps the sign visible on every picture.
            Rectangle {
                anchors.centerIn: parent
                visible: !clip.isPlaying
                width: 64
                height: 64
                radius: 32
                color: "#99000000"

                AppIcon {
                    anchors.centerIn: parent
                    icon: "play_arrow_rounded"
                    size: 40
                    color: "white"
                }
            }
        }
        ToolButton {
            objectName: "guide-video-close"
            anchors { right: parent.right; top: parent.top; margins: 6 }
            tonal: true
            icon { name: "close"; width: 20; height: 20 }
            text: App.text("بستن", "Close")
            onClicked: root.close()
        }
    }
}

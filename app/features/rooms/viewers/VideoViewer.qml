import QtQuick
import QtMultimedia
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Rooms

// A video over the whole window. One that is not on this device yet is loaded
// first; closing the viewer cancels that.
Viewer {
    id: root

    required property RoomMedia media
    property string address

    function show(wanted: string) {
        address = wanted;
        open();
    }

    objectName: "video-viewer"
    title: App.text("ویدیو", "Video")

    enter: Transition {
        NumberAnimation { property: "opacity"; from: 0; to: 1; duration: Theme.duration(220) }
    }
    exit: Transition {
        NumberAnimation { property: "opacity"; from: 1; to: 0; duration: Theme.duration(150) }
    }
    background: Rectangle {
        color: "black"
    }
    contentItem: Loader {
        focus: true
        active: root.visible
        sourceComponent: FocusScope {
            id: page

            property bool wasHere
            readonly property bool isReady: player.isReady
            readonly property string trouble: player.hasFailed ? App.text("پخش ویدیو ممکن نشد", "The video couldn't be played")
                                              : file.isGone ? App.text("این فایل دیگر در دسترس نیست", "This file is no longer available") : file.error

            function begin() {
                player.play();
                keys.forceActiveFocus();
            }

            focus: true
            // Starts in the next turn, since the player is still busy with this change. The keyboard focus may
            // have been on a button that is hidden now.
            onIsReadyChanged: if (isReady) Qt.callLater(begin)
            Component.onCompleted: {
                wasHere = file.isHere;
                if (!wasHere)
                    file.load();
            }
            Component.onDestruction: file.isLoading && file.cancel()

            RoomFile {
                id: file
                media: root.media
                address: root.address
            }
            ClipPlayer {
                id: player
                source: file.source
                videoOutput: picture
                restsAfter: 3000
            }
            VideoOutput {
                id: picture
                anchors.fill: parent
                visible: page.isReady
            }
            Item {
                id: keys
                focus: true
                Keys.onSpacePressed: player.toggle()
            }
            // Keeps clicks and the wheel from the conversation behind the video.
            MouseArea {
                anchors.fill: parent
                onClicked: player.toggleControls()
                onWheel: { }
            }
            ProgressRing {
                anchors.centerIn: parent
                visible: !page.isReady && !page.trouble
                width: 44
                height: 44
                stroke: 2.5
                value: file.progress
                spinning: visible && !file.progress
                color: ChatTokens.accent
                trackColor: "#40FFFFFF"
            }
            Column {
                anchors.centerIn: parent
                visible: page.trouble
                width: Math.min(420, parent.width - 48)
                spacing: 12

                AppIcon {
                    anchors.horizontalCenter: parent.horizontalCenter
                    icon: "error_outline_rounded"
                    size: 38
                    color: ChatTokens.danger
                }
                Label {
                    width: parent.width
                    text: page.trouble
                    font: Theme.bodyMedium
                    color: "white"
                    horizontalAlignment: Text.AlignHCenter
                    wrapMode: Text.Wrap
                    Accessible.role: Accessible.AlertMessage
                }
                Button {
                    objectName: "video-retry"
                    anchors.horizontalCenter: parent.horizontalCenter
                    tonal: true
                    icon.name: "refresh"
                    text: App.text("تلاش مجدد", "Try again")
                    onClicked: file.load()
                }
            }
            PlayButton {
                anchors.centerIn: parent
                visible: page.isReady
                player: player
            }
            Rectangle {
                anchors.bottom: parent.bottom
                width: parent.width
                height: 84
                visible: page.isReady && opacity > 0
                opacity: player.showsControls ? 1 : 0
                gradient: Gradient {
                    GradientStop { position: 0; color: "transparent" }
                    GradientStop { position: 1; color: "#B4000000" }
                }

                Behavior on opacity { NumberAnimation { duration: Theme.duration(220) } }

                ClipSlider {
                    anchors { left: parent.left; right: parent.right; margins: 12; bottom: parent.bottom; bottomMargin: 26 }
                    player: player
                }
                Label {
                    anchors { left: parent.left; leftMargin: 20; bottom: parent.bottom; bottomMargin: 12 }
                    text: App.digits(player.positionLabel)
                    font: Theme.font(11)
                    color: "#B3FFFFFF"
                }
                Label {
                    anchors { right: parent.right; rightMargin: 20; bottom: parent.bottom; bottomMargin: 12 }
                    text: App.digits(player.durationLabel)
                    font: Theme.font(11)
                    color: "#B3FFFFFF"
                }
            }
            ViewerBar {
                width: parent.width
                color: "transparent"
                isShown: player.showsControls || !page.isReady
                onClosed: root.close()

                SaveButton {
                    visible: !page.wasHere
                    file: file
                }
            }
        }
    }
}

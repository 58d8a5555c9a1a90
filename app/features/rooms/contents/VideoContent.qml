import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// A video. The first press loads it onto this device, the next one plays it.
PictureFrame {
    id: root

    readonly property fileRow info: Files.row(row.message)

    ratio: 1 / 1.6
    address: info.address
    goneIcon: "videocam_off_rounded"

    T.AbstractButton {
        id: place

        function press() { root.file.isLoading ? root.file.cancel() : root.file.isHere ? root.media?.videoWanted(root.address) : root.file.load(); }

        objectName: "video-" + root.row.id
        Accessible.name: App.text("ویدیو", "Video") + "، " + hint.text
        onClicked: press()

        background: Rectangle {
            radius: 14
            color: Theme.alpha(Theme.onSurface, 18)

            AppIcon {
                anchors { centerIn: parent; verticalCenterOffset: -parent.height / 4 - 12 }
                visible: parent.height > 160
                icon: "movie_rounded"
                size: 40
                color: Theme.alpha(Theme.onSurface, 60)
            }
            // Asks whether the address leads to a picture: for some videos, the service gives a preview there.
            RoomFile {
                id: preview
                media: root.media
                address: root.address
                asksForKind: true
            }
            Loader {
                anchors.fill: parent
                active: preview.isPicture
                sourceComponent: RoundImage {
                    source: Pictures.stored(root.address)
                    radius: 14
                    room: Qt.size(612, 382)
                }
            }
            Rectangle {
                anchors.fill: parent
                radius: 14
                gradient: Gradient {
                    GradientStop { position: 0; color: "#1E000000" }
                    GradientStop { position: 1; color: "#5A000000" }
                }
            }
            Ink {
                anchors.fill: parent
                control: place
                color: "white"
                radius: 14
                ringDistance: -3
            }
        }
        contentItem: Item {
            MediaButton {
                anchors.centerIn: parent
                focusPolicy: Qt.NoFocus
                Accessible.ignored: true
                sign: root.file.isHere ? "play_arrow_rounded" : root.file.error ? "refresh_rounded" : "download_rounded"
                isBusy: root.file.isLoading
                progress: root.file.progress
                onClicked: place.press()
            }
            PictureChip {
                anchors { left: parent.left; top: parent.top; margins: 8 }
                visible: root.file.isHere
                icon: "offline_pin_rounded"
                text: App.text("ذخیره شده", "Saved")
            }
            PictureChip {
                anchors { left: parent.left; top: parent.top; margins: 8 }
                visible: !root.file.isHere && root.info.size
                icon: "videocam_rounded"
                text: root.info.size
            }
            Label {
                id: hint
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }
                width: Math.min(implicitWidth, parent.width - 150)
                text: root.file.isLoading ? App.text("برای لغو ضربه بزنید", "Tap to cancel")
                      : root.file.isHere ? App.text("پخش", "Play")
                      : root.file.error ? App.text("دریافت نشد؛ تلاش مجدد", "Didn't load. Try again") : App.text("دانلود", "Download")
                visible: root.file.isLoading || root.file.error
                font: Theme.font(10.5, 600)
                color: "white"
                style: Text.Outline
                styleColor: "#60000000"
                elide: Text.ElideRight
                Accessible.ignored: true
            }
        }
    }
}

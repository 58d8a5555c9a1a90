import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// One file of an album. A press opens a photo or a video over the window, and any other file in the browser.
Item {
    id: root

    required property albumTile tile
    required property RoomMedia media
    // How many files of the album are not shown. The last tile shows that
    // number, and a press on it unfolds the album.
    property int hidden

    readonly property bool isVideo: tile.isVideo

    signal moreWanted

    scale: (more.item ?? view.item)?.down ? 0.97 : 1

    Behavior on scale { NumberAnimation { duration: Theme.duration(130) } }

    Loader {
        id: view
        anchors.fill: parent
        enabled: !root.hidden
        sourceComponent: root.tile.isPhoto ? photo : other
    }
    Loader {
        id: more
        anchors.fill: parent
        active: root.hidden
        sourceComponent: T.AbstractButton {
            id: rest
            objectName: "album-more"
            Accessible.name: App.digits(root.hidden + 1) + " " + App.text("فایل دیگر", "more files")
            onClicked: root.moreWanted()

            background: Rectangle {
                radius: 10
                color: "#8C000000"

                Ink {
                    anchors.fill: parent
                    control: rest
                    color: "white"
                    radius: 10
                    ringDistance: -3
                }
            }
            contentItem: Label {
                text: App.leftToRight("+" + App.digits(root.hidden))
                font: Theme.font(22, 800)
                color: "white"
                horizontalAlignment: Text.AlignHCenter
                verticalAlignment: Text.AlignVCenter
                Accessible.ignored: true
            }
        }
    }

    Component {
        id: photo
        PictureTile {
            name: root.tile.label
            address: root.tile.address
            media: root.media
            headers: Album.headers()
            room: Qt.size(460, 380)
            radius: 10
        }
    }
    Component {
        id: other
        T.AbstractButton {
            id: button

            readonly property color tone: root.isVideo ? "white" : root.tile.color

            Accessible.name: root.tile.label
            onClicked: root.isVideo ? root.media?.videoWanted(root.tile.address) : App.openWebPage(root.tile.address)

            background: Rectangle {
                radius: 10
                color: root.isVideo ? Qt.tint(Theme.surface, "#B3101018") : Theme.alpha(root.tile.color, 26)

                Ink {
                    anchors.fill: parent
                    control: button
                    color: button.tone
                    radius: 10
                    ringDistance: -3
                }
            }
            contentItem: Item {
                Rectangle {
                    anchors.centerIn: parent
                    visible: root.isVideo
                    width: 34
                    height: 34
                    radius: 17
                    color: "#8C000000"
                    border { width: 1.4; color: "#B3FFFFFF" }
                }
                AppIcon {
                    anchors { centerIn: parent; verticalCenterOffset: root.isVideo ? 0 : -9 }
                    icon: root.tile.icon
                    size: root.isVideo ? 20 : 24
                    color: button.tone
                }
                Label {
                    anchors { centerIn: parent; verticalCenterOffset: 13 }
                    visible: !root.isVideo
                    width: parent.width - 12
                    text: root.tile.label
                    font: Theme.font(10, 600)
                    color: Theme.readable(button.tone)
                    horizontalAlignment: Text.AlignHCenter
                    elide: Text.ElideRight
                    Accessible.ignored: true
                }
            }
        }
    }
}

import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// A document: a press loads it onto this device, the next one opens it.
Item {
    id: root

    required property bubbleRow row
    property RoomMedia media

    readonly property fileRow file: Files.row(row.message)
    readonly property bool isGone: row.isExpired || !file.address || kept.isGone
    readonly property string details: kept.error ? App.text("دریافت نشد؛ تلاش مجدد", "Didn't load. Try again") : file.details

    implicitWidth: isGone ? 300 : Math.max(220, 82 + Math.max(name.implicitWidth, details.implicitWidth + 18))
    implicitHeight: isGone ? gone.item.implicitHeight + 8 : 70

    RoomFile {
        id: kept
        media: root.media
        address: root.file.address
    }
    Loader {
        id: gone
        x: 4
        y: 4
        width: parent.width - 8
        active: root.isGone
        sourceComponent: GoneCard {
            icon: root.file.icon
            canRetry: !root.row.isExpired && kept.isGone
            onRetried: kept.load()
            Binding on title {
                when: root.file.fileName
                value: root.file.name
            }
        }
    }
    T.AbstractButton {
        id: card
        objectName: "file-" + root.row.id
        anchors { fill: parent; margins: 4 }
        visible: !root.isGone
        Accessible.name: root.file.name + "، " + (kept.isLoading ? transfer.label : root.details)
        onClicked: kept.isHere ? kept.open(root.file.fileName) : kept.load()

        background: Rectangle {
            radius: 14
            color: kept.isLoading ? Theme.alpha(root.file.color, 16) : Theme.alpha(Theme.onSurface, 10)

            Behavior on color { ColorAnimation { duration: Theme.duration(220) } }
            Ink {
                anchors.fill: parent
                control: card
                color: root.file.color
                radius: 14
                ringDistance: -2
            }
        }
        contentItem: Item {
            Rectangle {
                id: tile
                anchors { left: parent.left; leftMargin: 10; verticalCenter: parent.verticalCenter }
                width: 42
                height: 42
                radius: kept.isLoading ? 21 : 12
                color: Theme.alpha(root.file.color, 28)

                Loader {
                    anchors { fill: parent; margins: -3 }
                    active: kept.isLoading
                    sourceComponent: ProgressRing {
                        value: kept.progress
                        spinning: !kept.progress
                        stroke: 2
                        color: root.file.color
                    }
                }
                AppIcon {
                    anchors.centerIn: parent
                    icon: kept.isHere ? "open_in_new_rounded" : kept.error ? "refresh_rounded" : root.file.icon
                    size: 21
                    color: root.file.color
                }
            }
            Column {
                anchors { left: tile.right; leftMargin: 10; right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
                spacing: 2

                Label {
                    id: name
                    width: parent.width
                    text: root.file.name
                    font: Theme.font(13.5, 700)
                    elide: Text.ElideRight
                    Accessible.ignored: true
                }
                Item {
                    width: parent.width
                    height: kept.isLoading ? 28 : details.height

                    ChatLabel {
                        id: details
                        width: Math.min(implicitWidth, parent.width - 18)
                        anchors.left: parent.left
                        visible: !kept.isLoading
                        look: ChatTokens.caption
                        text: root.details
                        color: kept.error ? ChatTokens.danger : look.color
                        elide: Text.ElideRight
                        Accessible.ignored: true
                    }
                    AppIcon {
                        anchors { left: details.right; leftMargin: 6; verticalCenter: details.verticalCenter }
                        visible: kept.isHere
                        icon: "offline_pin_rounded"
                        size: 12
                        color: Theme.alpha(Theme.onSurface, 110)
                    }
                    TransferProgress {
                        id: transfer
                        width: parent.width
                        visible: kept.isLoading
                        progress: kept.progress
                        label: App.text("در حال دریافت", "Downloading")
                        onCancelled: kept.cancel()
                    }
                }
            }
        }
    }
}

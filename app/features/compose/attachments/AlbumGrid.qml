import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose

// The files of an album as tiles, below a line that tells how their uploads go.
Rectangle {
    id: root

    required property AlbumView album

    readonly property bool isReady: album.progress === AlbumView.Ready
    readonly property int columns: Math.ceil((width - 24 + 6) / (104 + 6))
    readonly property real side: (width - 24 - (columns - 1) * 6) / columns

    signal removed(int index)
    signal edited(int index)

    implicitHeight: grid.y + grid.height + 12
    radius: 12
    color: Theme.surfaceContainerHigh
    border.color: Theme.outline

    AppIcon {
        id: sign
        anchors { left: parent.left; leftMargin: 12; verticalCenter: title.verticalCenter }
        icon: root.isReady ? "checkCircle" : "image"
        size: 18
        color: root.isReady ? Theme.success : Theme.primary
    }
    Label {
        id: title
        anchors { left: sign.right; leftMargin: 8 }
        y: 12
        text: App.digits(root.album.count) + App.text(" فایل", " files")
        font: Theme.font(14, 700)
    }
    Label {
        objectName: "album-status"
        anchors { right: parent.right; rightMargin: 12; verticalCenter: title.verticalCenter }
        text: root.album.status
        font: Theme.font(12, 600)
        color: Theme.readable([Theme.primary, Theme.success, Theme.error][root.album.progress])
    }
    Grid {
        id: grid
        anchors { left: parent.left; leftMargin: 12; top: title.bottom; topMargin: 10 }
        columns: root.columns
        spacing: 6

        Repeater {
            model: root.album.tiles

            AlbumCell {
                width: root.side
                height: root.side
                onRemoved: root.removed(index)
                onEdited: root.edited(index)
            }
        }
    }
}

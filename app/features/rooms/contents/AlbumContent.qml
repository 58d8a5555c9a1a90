import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// Several files side by side; the last tile counts those that find no place.
Item {
    id: root

    required property bubbleRow row
    property RoomMedia media

    readonly property var tiles: Album.tiles(row.message)
    readonly property int shown: Math.min(4, tiles.length)
    readonly property bool isPicture: !row.isExpired && shown > 0
    readonly property var places: Album.places(shown, width - 8)

    implicitWidth: ChatTokens.maxBubbleWidth(Window.width)
    implicitHeight: isPicture ? Album.height(shown, width - 8) + 8 : gone.item.implicitHeight + 8

    Loader {
        id: gone
        x: 4
        y: 4
        width: parent.width - 8
        active: !root.isPicture
        sourceComponent: GoneCard { }
    }
    Repeater {
        model: root.isPicture ? root.shown : 0

        delegate: AlbumCell {
            required property int index

            readonly property rect place: root.places[index] ?? Qt.rect(0, 0, 0, 0)

            objectName: "tile-" + root.row.id + "-" + index
            x: 4 + (root.LayoutMirroring.enabled ? root.width - 8 - place.x - place.width : place.x)
            y: 4 + place.y
            width: place.width
            height: place.height
            tile: root.tiles[index]
            media: root.media
            hidden: index === root.shown - 1 ? root.tiles.length - root.shown : 0
        }
    }
}

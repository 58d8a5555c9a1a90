import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// The files of an album side by side. The last tile counts those that are not shown; a press on it shows them all.
Item {
    id: root

    required property bubbleRow row
    property RoomMedia media

    readonly property int most: 4
    readonly property var tiles: Album.tiles(row.message)
    readonly property bool isUnfolded: media?.unfolded.includes(String(row.id)) ?? false
    readonly property int shown: isUnfolded ? tiles.length : Math.min(most, tiles.length)
    readonly property bool isPicture: !row.isExpired && shown > 0
    readonly property var places: Album.places(shown, width - 8)

    implicitWidth: ChatTokens.maxBubbleWidth(Window.width)
    implicitHeight: isPicture ? Album.height(shown, width - 8) + 8 : gone.item.implicitHeight + 8

    component Cell: AlbumCell {
        required property int index
        property int before: 0

        readonly property int number: before + index
        readonly property rect place: root.places[number] ?? Qt.rect(0, 0, 0, 0)

        objectName: "tile-" + root.row.id + "-" + number
        x: 4 + (root.LayoutMirroring.enabled ? root.width - 8 - place.x - place.width : place.x)
        y: 4 + place.y
        width: place.width
        height: place.height
        tile: root.tiles[number]
        media: root.media
        hidden: number === root.shown - 1 ? root.tiles.length - root.shown : 0
        onMoreWanted: root.media?.unfold(String(root.row.id))
    }

    Loader {
        id: gone
        x: 4
        y: 4
        width: parent.width - 8
        active: !root.isPicture
        sourceComponent: GoneCard { }
    }
    Repeater {
        model: root.isPicture ? Math.min(root.most, root.shown) : 0
        delegate: Cell { }
    }
    // Tiles that appear when the album unfolds have a Repeater of their own: the
    // first ones stay, and keep the keyboard.
    Repeater {
        model: root.isPicture ? Math.max(0, root.shown - root.most) : 0
        delegate: Cell { before: root.most }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Editor

GridView {
    id: root

    // The GridView has the emojis as its `model`, too, but compiled QML no longer knows the type of that.
    required property EmojiModel emojis
    readonly property int columns: emojis.columns(width)
    property MouseArea hovered

    signal picked(string emoji)

    objectName: "emojiGrid"
    model: emojis
    leftMargin: 4
    rightMargin: 4
    cellWidth: (width - leftMargin - rightMargin) / columns
    cellHeight: 44
    clip: true
    reuseItems: true
    boundsBehavior: Flickable.StopAtBounds
    highlightFollowsCurrentItem: activeFocus
    // Tab reaches the grid as a whole. Arrow keys go from cell to cell, and the menu key opens the skin
    // tones.
    activeFocusOnTab: count > 0
    Keys.onReturnPressed: if (currentItem) picked(currentItem.emoji)
    Keys.onEnterPressed: if (currentItem) picked(currentItem.emoji)
    ScrollBar.vertical: ScrollBar { }

    highlight: Rectangle {
        visible: root.activeFocus
        radius: 8
        color: Theme.alpha(Theme.primary, 30)
    }

    Connections {
        target: root.emojis
        function onContentChanged() { root.currentIndex = 0 }
    }
    Rectangle {
        parent: root.contentItem
        visible: root.hovered?.containsMouse ?? false
        x: (root.hovered?.x ?? 0) + 2
        y: (root.hovered?.y ?? 0) + 2
        z: -1
        width: root.cellWidth - 4
        height: root.cellHeight - 4
        radius: 8
        color: Theme.alpha(Theme.onSurface, 18)
    }

    delegate: MouseArea {
        id: cell

        required property string emoji
        required property string name
        required property var tones

        function showTones() { if (tones.length > 0) skinTones.make().cell = cell }

        width: root.cellWidth
        height: root.cellHeight
        hoverEnabled: true
        cursorShape: Qt.PointingHandCursor
        acceptedButtons: Qt.LeftButton | Qt.RightButton
        Accessible.role: Accessible.Button
        Accessible.name: name
        Accessible.onPressAction: root.picked(emoji)
        onClicked: mouse => mouse.button === Qt.RightButton ? showTones() : root.picked(emoji)
        onPressAndHold: showTones()
        onEntered: root.hovered = cell

        EmojiImage {
            id: picture
            anchors.centerIn: parent
            model: root.emojis
            emoji: cell.emoji
        }
        // A dot marks an emoji that has skin tones.
        Rectangle {
            visible: cell.tones.length > 0
            anchors { left: picture.right; bottom: picture.bottom }
            width: 4
            height: 4
            radius: 2
            color: Theme.alpha(Theme.onSurface, 140)
        }
    }

    OnDemand {
        id: skinTones

        SkinTones {
            model: root.emojis
            onPicked: emoji => root.picked(emoji)
        }
    }
}

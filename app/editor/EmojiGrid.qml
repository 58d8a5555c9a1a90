import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Editor

GridView {
    id: root

    readonly property int columns: model.columns(width)
    readonly property font emojiFont: model.font(28)

    signal picked(string emoji)

    leftMargin: 4
    rightMargin: 4
    cellWidth: (width - leftMargin - rightMargin) / columns
    cellHeight: 44
    clip: true
    reuseItems: true
    boundsBehavior: Flickable.StopAtBounds
    highlightFollowsCurrentItem: activeFocus
    Keys.onReturnPressed: if (currentItem) picked(currentItem.emoji)
    ScrollBar.vertical: ScrollBar { }
    onModelChanged: positionViewAtBeginning()

    highlight: Rectangle {
        visible: root.activeFocus
        radius: 8
        color: Theme.alpha(Theme.primary, 30)
    }

    delegate: MouseArea {
        id: cell

        required property string emoji
        required property string name
        required property var tones

        function showTones() { tonePopup.cell = tones.length > 0 ? cell : null }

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

        Rectangle {
            visible: cell.containsMouse
            anchors { fill: parent; margins: 2 }
            radius: 8
            color: Theme.alpha(Theme.onSurface, 18)
        }
        Text {
            id: glyph
            anchors.centerIn: parent
            text: root.model.drawn(cell.emoji)
            font: root.emojiFont
        }
        // It has skin tones.
        Rectangle {
            visible: cell.tones.length > 0
            anchors { left: glyph.right; bottom: glyph.bottom }
            width: 4
            height: 4
            radius: 2
            color: Theme.alpha(Theme.onSurface, 140)
        }
    }

    SkinTones {
        id: tonePopup
        emoji: root.model
        onPicked: emoji => root.picked(emoji)
    }
}

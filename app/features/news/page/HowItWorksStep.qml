import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// One step of NewsHowItWorks, with a line that leads to the next step.
Item {
    id: root

    required property int index
    required property var modelData
    property bool isLast

    implicitHeight: Math.max(texts.height, tile.height) + (isLast ? 20 : 16)

    IconTile {
        id: tile
        anchors { left: parent.left; leftMargin: 20 }
        icon: root.modelData.icon
        tint: root.modelData.tint
        size: 34

        Rectangle {
            anchors { left: parent.left; leftMargin: -6; top: parent.top; topMargin: -6 }
            width: 18
            height: 18
            radius: 9
            color: root.modelData.tint
            border.width: 2
            border.color: Theme.surfaceContainerHighest

            Label {
                anchors.centerIn: parent
                text: App.digits(root.index + 1)
                font: Theme.font(9, 900)
                color: "white"
                Accessible.ignored: true
            }
        }
    }
    Rectangle {
        anchors {
            top: tile.bottom
            topMargin: 4
            bottom: parent.bottom
            bottomMargin: 10
            horizontalCenter: tile.horizontalCenter
        }
        width: 2
        visible: !root.isLast
        color: Theme.outline
    }
    Column {
        id: texts
        anchors { left: tile.right; leftMargin: 12; right: parent.right; rightMargin: 20 }
        topPadding: 2
        spacing: 2

        Label {
            width: parent.width
            text: root.modelData.title
            font: Theme.font(14, 800)
            wrapMode: Text.Wrap
        }
        Label {
            width: parent.width
            text: root.modelData.text
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            lineHeight: 1.25
            wrapMode: Text.Wrap
        }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The head of a card: its icon and title, with a pill or a button at the end.
Item {
    id: root

    property string icon
    property color tint: Theme.primary
    property string title
    property string subtitle
    property color subtitleTint: Theme.onSurfaceVariant
    property string pill
    property color pillTint: tint
    property string action

    signal triggered

    implicitHeight: Math.max(36, texts.height)

    IconTile {
        id: tile
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        size: 36
        icon: root.icon
        tint: root.tint
    }
    Column {
        id: texts
        anchors {
            left: tile.right
            leftMargin: 12
            right: end.left
            rightMargin: end.width ? 8 : 0
            verticalCenter: parent.verticalCenter
        }

        Label {
            width: parent.width
            text: root.title
            font: Theme.font(16, 800)
            elide: Text.ElideRight
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Label {
            width: parent.width
            visible: text
            text: root.subtitle
            font: Theme.bodySmall
            color: Theme.readable(root.subtitleTint)
            elide: Text.ElideRight
        }
    }
    Row {
        id: end
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }

        FeedPill {
            anchors.verticalCenter: parent.verticalCenter
            visible: text
            text: root.pill
            tint: root.pillTint
        }
        Button {
            anchors.verticalCenter: parent.verticalCenter
            width: Math.min(implicitWidth, 140)
            implicitHeight: 36
            visible: text
            flat: true
            text: root.action
            onClicked: root.triggered()
        }
    }
}

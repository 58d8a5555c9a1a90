import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The first card of the page: the most important thing for the user now, with the way to do it.
Item {
    id: root

    required property heroRow row

    readonly property toneColors look: FeedColors.tones[row.tone]
    readonly property color ink: row.isBrand ? "white" : look.ink

    implicitHeight: content.height + 40

    HeroGround {
        anchors.fill: parent
        isBrand: root.row.isBrand
        look: root.look
    }
    IconTile {
        id: tile
        anchors { left: parent.left; top: parent.top; margins: 20 }
        size: 48
        color: root.row.isBrand ? Theme.alpha("white", 38) : Theme.alpha(root.look.accent, 36)
        icon: root.row.icon
        tint: root.row.isBrand ? "white" : root.look.accent
    }
    Column {
        id: content
        anchors { left: tile.right; leftMargin: 16; right: parent.right; rightMargin: 20; top: tile.top }
        spacing: 2

        Label {
            width: parent.width
            text: root.row.title
            font: Theme.font(19, 800)
            color: root.ink
            wrapMode: Text.Wrap
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Label {
            width: parent.width
            visible: text
            text: root.row.body
            lineHeight: 1.1
            color: Theme.alpha(root.ink, root.row.isBrand ? 225 : 220)
            wrapMode: Text.Wrap
        }
        Flow {
            width: parent.width
            topPadding: 14
            visible: root.row.target || root.row.otherTarget
            spacing: 8

            HeroButton {
                objectName: "heroAction"
                visible: root.row.target
                accent: root.row.isBrand ? "white" : root.look.accent
                accentInk: root.row.isBrand ? "#4338CA" : "white"
                text: root.row.action
                onClicked: DashLinks.open(root.row.target)
            }
            Button {
                visible: root.row.otherTarget
                flat: true
                implicitHeight: 44
                accent: root.ink
                font: Theme.font(14, 700)
                text: root.row.otherAction
                onClicked: DashLinks.open(root.row.otherTarget)
            }
        }
    }
}

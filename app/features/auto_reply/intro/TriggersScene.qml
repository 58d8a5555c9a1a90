import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.AutoReply

// A drawing in the introduction: the three events that can be answered light up one after the other.
IntroScene {
    id: root

    readonly property int lit: reduceMotion ? -1 : Math.min(2, Math.floor(3 * t))
    // How much of its time the lit event has had, from 0 to 1.
    readonly property real turn: 3 * t - lit
    readonly property var events: [
        { icon: "chats", text: App.text("دایرکت", "DM") },
        { icon: "story", text: App.text("جواب استوری", "Story reply") },
        { icon: "comment", text: App.text("کامنت", "Comment") }
    ]

    implicitHeight: 150
    period: 4200

    Row {
        id: row
        anchors.centerIn: parent
        width: Math.min(372, parent.width - 16)
        spacing: 12

        Repeater {
            model: 3

            Rectangle {
                id: tile

                required property int index
                readonly property bool isLit: index === root.lit

                width: (row.width - 24) / 3
                height: 124
                radius: 18
                color: Theme.surfaceContainerHighest
                border.width: isLit ? 1.8 : 1
                border.color: isLit ? ReplyColors.teal : Theme.outline
                scale: isLit ? 1.06 : 1

                Behavior on scale {
                    SoftAnimation { overshoots: true }
                }
                Behavior on border.color {
                    ColorAnimation { duration: Theme.duration(250) }
                }
                SoftShadow {
                    anchors.fill: parent
                    z: -1
                    blur: 16
                    offset: 6
                    color: Theme.alpha(ReplyColors.teal, 60)
                    opacity: tile.isLit ? 1 : 0

                    Behavior on opacity {
                        SoftAnimation { }
                    }
                }
                Column {
                    anchors.centerIn: parent
                    width: parent.width - 12
                    spacing: 8

                    IconTile {
                        anchors.horizontalCenter: parent.horizontalCenter
                        size: 40
                        icon: root.events[tile.index].icon
                        tint: tile.isLit || root.reduceMotion ? Theme.primary : Theme.onSurfaceVariant
                    }
                    Label {
                        width: parent.width
                        text: root.events[tile.index].text
                        font: Theme.font(12, 800)
                        elide: Text.ElideRight
                        horizontalAlignment: Text.AlignHCenter
                    }
                    AppIcon {
                        anchors.horizontalCenter: parent.horizontalCenter
                        icon: "checkCircle"
                        size: 16
                        color: ReplyColors.teal
                        opacity: tile.isLit ? Tour.beat(root.turn, 0.3, 0.5) * (1 - Tour.beat(root.turn, 0.85, 1)) : 0
                    }
                }
            }
        }
    }
}

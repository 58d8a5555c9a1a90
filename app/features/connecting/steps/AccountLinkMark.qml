import QtQuick
import Palindorvex.Core

// A drawing above a step's title: the messenger's logo, three dots, and the step's icon.
//
//     FlowStep { mark: AccountLinkMark { messenger: "whatsapp"; icon: "devices_rounded" } … }
Row {
    id: root

    required property string messenger
    required property string icon

    // A low window leaves the drawing out, so that the step's inputs have room.
    readonly property bool isLow: Window.height - PageInsets.bottom < 520

    height: isLow ? 0 : implicitHeight
    opacity: isLow ? 0 : 1
    spacing: 10

    IconTile {
        messenger: root.messenger
        size: 46
    }
    Row {
        anchors.verticalCenter: parent.verticalCenter
        spacing: 5

        Repeater {
            model: [80, 140, 220]

            Rectangle {
                required property int modelData

                width: 6
                height: 6
                radius: 3
                color: Theme.alpha(Theme.primary, modelData)
            }
        }
    }
    IconTile {
        icon: root.icon
        size: 46
        filled: true
    }
}

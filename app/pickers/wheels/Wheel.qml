import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Pickers

// A wheel of numbers. Its arrows move it, and after a press on its middle row a number can be typed.
Item {
    id: root

    required property wheelChoice choice
    property string label

    // Qt reads these from a spin box and hands them to a screen reader.
    readonly property int value: motion.number
    readonly property int minimumValue: choice.first
    readonly property int maximumValue: choice.last

    signal picked(int number)

    implicitWidth: 64
    implicitHeight: caption.y + caption.height
    activeFocusOnTab: true
    Accessible.role: Accessible.SpinBox
    Accessible.name: label
    Accessible.description: choice.text(motion.row)
    Accessible.focusable: true
    Accessible.onIncreaseAction: motion.step(1)
    Accessible.onDecreaseAction: motion.step(-1)
    Keys.onUpPressed: motion.step(-1)
    Keys.onDownPressed: motion.step(1)
    Keys.onReturnPressed: motion.startTyping()
    Keys.onEnterPressed: motion.startTyping()
    Keys.onPressed: event => event.accepted = motion.takeKey(event.text)

    WheelMotion {
        id: motion
        choice: root.choice
        onPicked: number => root.picked(number)
    }

    Rectangle {
        id: frame

        width: parent.width
        height: drum.height + 2 * 24
        radius: 16
        color: "transparent"
        border.color: root.activeFocus ? Theme.focus : Theme.outline
        border.width: root.activeFocus ? 1.5 : 1
    }
    Arrow {
        icon.name: "chevronUp"
        enabled: root.choice.text(motion.row - 1)
        onClicked: motion.step(-1)
    }
    Item {
        id: drum

        readonly property real rowHeight: 34
        // The rows seem to lie on a drum, which is a little larger than the window through which it is seen.
        readonly property real radius: height * 1.6 / 2

        y: 24
        width: parent.width
        height: 3 * rowHeight
        clip: true

        Rectangle {
            x: 4
            y: drum.rowHeight
            width: parent.width - 8
            height: drum.rowHeight
            radius: 12
            color: Theme.primaryContainer
        }
        Repeater {
            model: 5

            Text {
                id: line

                required property int index
                readonly property int row: Math.round(motion.position) + index - 2
                readonly property bool isCurrent: row === motion.row
                readonly property real turn: (row - motion.position) * drum.rowHeight / drum.radius
                readonly property real distance: 0.004 * drum.radius * (1 - Math.cos(turn))

                y: drum.rowHeight + drum.radius * Math.sin(turn)
                width: parent.width
                height: drum.rowHeight
                transform: Scale {
                    origin.x: line.width / 2
                    origin.y: line.height / 2
                    xScale: 1 / (1 + line.distance)
                    yScale: xScale * Math.cos(line.turn)
                }
                visible: !motion.isTyping || index !== 2
                text: root.choice.text(row)
                textFormat: Text.PlainText
                font: Theme.font(16, isCurrent ? 700 : 500)
                color: isCurrent ? Theme.primary : Theme.onSurfaceVariant
                horizontalAlignment: Text.AlignHCenter
                verticalAlignment: Text.AlignVCenter
                Accessible.ignored: true
            }
        }
        MouseArea {
            y: drum.rowHeight
            width: parent.width
            height: drum.rowHeight
            cursorShape: Qt.IBeamCursor
            onClicked: motion.startTyping()
        }
        Loader {
            x: 4
            y: drum.rowHeight
            width: parent.width - 8
            height: drum.rowHeight
            active: motion.isTyping
            // The keyboard goes back to the wheel, whose arrow keys go on from the typed number.
            onActiveChanged: if (!active && activeFocus) root.forceActiveFocus(Qt.TabFocusReason)
            sourceComponent: WheelField {
                text: motion.typed
                onTyped: text => motion.type(text)
                onEnded: motion.endTyping()
            }
        }
    }
    Arrow {
        y: drum.y + drum.height
        icon.name: "chevronDown"
        enabled: root.choice.text(motion.row + 1)
        onClicked: motion.step(1)
    }
    Text {
        id: caption

        y: frame.height + 6
        width: parent.width
        text: root.label
        textFormat: Text.PlainText
        font: Theme.font(12, 700)
        color: Theme.onSurfaceVariant
        horizontalAlignment: Text.AlignHCenter
        Accessible.ignored: true
    }

    component Arrow: T.AbstractButton {
        id: arrow

        width: root.width
        height: 24
        autoRepeat: true
        focusPolicy: Qt.NoFocus
        // This ends the typing: the arrow goes on from the typed number.
        onPressed: root.forceActiveFocus()
        Accessible.ignored: true
        contentItem: Item {
            AppIcon {
                anchors.centerIn: parent
                icon: arrow.icon.name
                size: 16
                color: Theme.primary
                opacity: !arrow.Shown.enabled ? 0.25 : arrow.down ? 0.5 : 1
            }
        }
    }
}

import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.ImageEditor

// A slider with its name and its value. The coloured bar grows from `neutral`.
Item {
    id: root

    property alias label: name.text
    // The slider's name for a screen reader.
    property string spoken: label
    property alias from: slider.from
    property alias to: slider.to
    property alias value: slider.value
    property real neutral: from

    // `moved` comes while the hand moves the slider, and `released` once when it lets go.
    signal moved(int value)
    signal released

    implicitWidth: 260
    implicitHeight: 44
    opacity: enabled ? 1 : 0.35

    Text {
        id: name
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: Math.min(implicitWidth, 90)
        textFormat: Text.PlainText
        font: Theme.font(12, 600)
        color: EditorColors.quietInk
        horizontalAlignment: Text.AlignLeft
        elide: Text.ElideRight
    }
    T.Slider {
        id: slider

        readonly property real neutralPosition: (root.neutral - from) / (to - from)

        anchors { left: name.right; leftMargin: name.text ? 12 : 0; right: number.left }
        height: parent.height
        stepSize: 1
        snapMode: T.Slider.SnapAlways
        leftPadding: 10
        rightPadding: 10
        Accessible.name: root.spoken
        onMoved: root.moved(value)
        onPressedChanged: if (!pressed) root.released()
        Keys.onReleased: root.released()

        background: Rectangle {
            x: slider.leftPadding
            y: (slider.height - height) / 2
            width: slider.availableWidth
            height: 4
            radius: 2
            color: EditorColors.outline

            Rectangle {
                anchors { left: parent.left; leftMargin: Math.min(slider.position, slider.neutralPosition) * parent.width }
                width: Math.abs(slider.position - slider.neutralPosition) * parent.width
                height: 4
                radius: 2
                color: EditorColors.accent
            }
        }
        handle: Rectangle {
            x: slider.leftPadding + slider.visualPosition * (slider.availableWidth - width)
            y: (slider.height - height) / 2
            width: 20
            height: 20
            radius: 10
            color: EditorColors.accent
            border.width: 3
            border.color: EditorColors.bar

            Ink {
                anchors { fill: parent; margins: -8 }
                control: slider
                color: EditorColors.accent
                radius: width / 2
                ringDistance: -6
            }
        }
    }
    Label {
        id: number
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: 34
        text: App.leftToRight(App.digits(slider.value))
        font: Theme.font(12, 600)
        color: EditorColors.ink
        horizontalAlignment: Text.AlignRight
    }
}

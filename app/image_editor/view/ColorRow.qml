import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.ImageEditor

// A row of ready colours, with a spectrum after them for all others.
TileRow {
    id: root

    property color color

    signal picked(color color)

    opacity: enabled ? 1 : 0.3
    layer.enabled: !enabled
    spacing: 6

    Repeater {
        model: ["#FFFFFF", "#101426", "#9CA3AF", "#EF4444", "#F97316", "#FACC15", "#22C55E", "#14B8A6", "#0EA5E9", "#4F46E5", "#A855F7", "#EC4899"]

        T.AbstractButton {
            id: swatch

            required property color modelData
            readonly property bool isPicked: Qt.colorEqual(modelData, root.color)

            implicitWidth: 34
            implicitHeight: 40
            Accessible.name: "رنگ " + modelData
            onClicked: root.picked(modelData)

            contentItem: Item {
                Rectangle {
                    anchors.centerIn: parent
                    width: 34
                    height: 34
                    radius: 17
                    color: "transparent"
                    border.width: 2
                    border.color: EditorColors.accent
                    visible: swatch.isPicked
                }
                Rectangle {
                    anchors.centerIn: parent
                    width: 24
                    height: 24
                    radius: 12
                    color: swatch.modelData
                    border.width: 1
                    border.color: Qt.alpha(EditorColors.quietInk, 0.5)
                }
            }
            background: Ink {
                control: swatch
                color: EditorColors.ink
                radius: 17
                ringDistance: 0
            }
        }
    }
    T.Slider {
        id: spectrum

        width: 180
        height: 40
        padding: 10
        Accessible.name: "رنگ"
        onMoved: root.picked(Qt.hsva(position, 0.85, 0.95, 1))

        background: Rectangle {
            x: spectrum.leftPadding
            anchors.verticalCenter: parent.verticalCenter
            width: spectrum.availableWidth
            height: 12
            radius: 6
            // The slider is mirrored, and so are its colours.
            rotation: spectrum.mirrored ? 180 : 0
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: Qt.hsva(0, 0.85, 0.95, 1) }
                GradientStop { position: 0.17; color: Qt.hsva(0.17, 0.85, 0.95, 1) }
                GradientStop { position: 0.33; color: Qt.hsva(0.33, 0.85, 0.95, 1) }
                GradientStop { position: 0.5; color: Qt.hsva(0.5, 0.85, 0.95, 1) }
                GradientStop { position: 0.67; color: Qt.hsva(0.67, 0.85, 0.95, 1) }
                GradientStop { position: 0.83; color: Qt.hsva(0.83, 0.85, 0.95, 1) }
                GradientStop { position: 1; color: Qt.hsva(1, 0.85, 0.95, 1) }
            }
        }
        handle: Rectangle {
            x: spectrum.leftPadding + spectrum.visualPosition * (spectrum.availableWidth - width)
            anchors.verticalCenter: parent.verticalCenter
            width: 8
            height: 22
            radius: 4
            color: "white"
            border.width: 1
            border.color: EditorColors.ground
        }
    }
}

import QtQuick
import Palindorvex.Core

// The background of the sign-in page: faint pills and dots, like those in the product's logo, that run
// out to the edges.
Item {
    id: root

    // The widths of the shapes in each row, as multiples of the row's height. A shape with 1 is a dot.
    readonly property var rows: [[5, 1, 8, 1, 6, 1, 7, 5], [1, 7, 1, 5, 9, 1, 6, 1, 4], [6, 4, 1, 8, 1, 5, 1, 7], [1, 5, 8, 1, 6, 1, 4, 1, 8], [7, 1, 5, 1, 9, 4, 1, 6], [1, 8, 1, 6, 1, 5, 7, 1, 3], [4, 1, 7, 1, 6, 1, 8, 5]]
    readonly property real unit: 44

    clip: true

    Rectangle {
        width: parent.width
        height: parent.height * 0.7
        gradient: Gradient {
            GradientStop {
                position: 0
                color: Theme.alpha(Theme.brand, Theme.dark ? 52 : 24)
            }
            GradientStop {
                position: 1
                color: Theme.alpha(Theme.brand, 0)
            }
        }
    }
    Column {
        anchors.centerIn: parent
        // A narrow window has no room for the shapes beside the card.
        visible: root.width >= 760
        spacing: root.unit

        Repeater {
            model: root.rows

            Row {
                required property int index
                required property var modelData

                anchors.horizontalCenter: parent.horizontalCenter
                spacing: root.unit * 0.6
                opacity: 1 - Math.abs(index - 3) * 0.22

                Repeater {
                    model: parent.modelData

                    Rectangle {
                        required property real modelData
                        width: modelData * root.unit
                        height: root.unit
                        radius: height / 2
                        color: Theme.alpha(Theme.primary, Theme.dark ? 11 : 12)
                    }
                }
            }
        }
    }
}

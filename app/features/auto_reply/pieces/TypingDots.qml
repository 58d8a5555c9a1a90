import QtQuick
import Palindorvex.Core

// Three dots that mean that somebody is writing. A wave runs through them each time `t` grows by 1.
Rectangle {
    id: root

    property real t

    implicitWidth: row.width + 18
    implicitHeight: 22
    radius: 11
    color: Theme.primaryContainer

    Row {
        id: row
        anchors.centerIn: parent
        spacing: 4

        Repeater {
            model: 3

            Rectangle {
                required property int index

                width: 5
                height: 5
                radius: 2.5
                color: Theme.alpha(Theme.primary, 110 + Math.round(145 * ((root.t + index / 3) % 1)))
            }
        }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The heading with the day of the messages below it.
Item {
    id: root

    required property string text

    implicitHeight: pill.height + 24

    Rectangle {
        id: pill
        anchors.centerIn: parent
        width: words.width + 24
        height: words.height + 8
        radius: 10
        color: Theme.alpha(Theme.onSurface, 16)

        ParallelAnimation {
            running: true

            Entry { property: "opacity"; from: 0 }
            Entry { property: "scale"; from: 0.92 }
        }
        ChatLabel {
            id: words
            anchors.centerIn: parent
            look: ChatTokens.caption
            text: root.text
            font: Theme.font(11.5, 700)
        }
    }

    component Entry: NumberAnimation {
        target: pill
        to: 1
        duration: Theme.duration(220)
        easing.type: Easing.OutQuad
    }
}

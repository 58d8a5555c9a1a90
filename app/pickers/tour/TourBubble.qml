import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers

// The bubble of a message in a drawn scene: with a gradient when the user has sent it, plain when it came in.
Item {
    id: root

    property alias gradient: shape.gradient
    property alias text: label.text
    property real maximumWidth: 230
    // What the bubble shows in place of a text.
    default property alias content: place.data

    implicitWidth: place.width + 24
    implicitHeight: place.height + 16

    BubbleShape {
        id: shape
        anchors.fill: parent
        color: Theme.surface
        border: Theme.outline
    }
    Column {
        id: place
        x: 12
        y: 8

        Label {
            id: label
            width: Math.min(Math.ceil(implicitWidth), root.maximumWidth - 24)
            visible: text
            font: Theme.font(13)
            color: root.gradient.length > 0 ? "white" : Theme.onSurface
            lineHeight: 1.15
            wrapMode: Text.Wrap
        }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers

// A message in a scene: in its gradient when the person sends it, plain when it comes in.
Item {
    id: root

    property alias gradient: shape.gradient
    property alias text: label.text
    property real maximumWidth: 230
    // In place of a text.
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

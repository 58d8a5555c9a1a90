import QtQuick
import Palindorvex.Core

// A button for a format, whose letter is written in that format.
ToolbarButton {
    id: root

    property string letter
    property bool bold
    property bool italic
    property bool underlined
    property bool struck

    contentItem: Text {
        text: root.letter
        color: Theme.alpha(Theme.onSurface, 180)
        font {
            family: "Dana"
            pixelSize: 14
            weight: root.bold ? Font.Black : Font.Medium
            italic: root.italic
            underline: root.underlined
            strikeout: root.struck
        }
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A text with one link in it. With the keyboard, the text as a whole is the link.
//
//     LinkText {
//         width: parent.width
//         text: "… <a href=\"start\">…</a>"; spoken: …; target: "start"
//         onLinkActivated: …
//     }
Label {
    id: root

    // The text without its markup, for a screen reader.
    required property string spoken
    // What the link leads to; empty when the text has no link.
    required property string target

    textFormat: Text.StyledText
    lineHeight: 1.2
    wrapMode: Text.Wrap
    activeFocusOnTab: target
    Accessible.role: target ? Accessible.Link : Accessible.StaticText
    Accessible.name: spoken
    Accessible.onPressAction: linkActivated(target)
    Keys.onReturnPressed: linkActivated(target)
    Keys.onEnterPressed: linkActivated(target)

    HoverHandler {
        enabled: root.hoveredLink
        cursorShape: Qt.PointingHandCursor
    }
    Rectangle {
        anchors { fill: parent; margins: -4 }
        visible: root.activeFocus
        radius: 6
        color: "transparent"
        border.width: 2
        border.color: Theme.focus
    }
}

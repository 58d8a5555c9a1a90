import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.ToolTip {
    id: control

    x: parent ? Math.round((parent.width - implicitWidth) / 2) : 0
    y: -implicitHeight - 6
    implicitWidth: Math.min(320, contentWidth + leftPadding + rightPadding)
    implicitHeight: contentHeight + topPadding + bottomPadding
    margins: 6
    horizontalPadding: 10
    verticalPadding: 6
    font: Theme.font(12)
    closePolicy: T.Popup.CloseOnEscape | T.Popup.CloseOnPressOutsideParent | T.Popup.CloseOnReleaseOutsideParent

    enter: Appear { }
    exit: Disappear { }

    // The control that was pressed last. Its tooltip stays away until the pointer has left it and come back: it
    // would cover the menu that the press has opened, or the neighbour that is pressed next.
    property Item pressed
    readonly property bool isWanted: pressed !== parent

    Connections {
        target: control.parent
        ignoreUnknownSignals: true
        function onPressed() { control.pressed = control.parent }
        function onHoveredChanged() { if (!control.parent.hovered) control.pressed = null }
    }

    contentItem: ReadingText {
        visible: control.isWanted
        text: control.text
        textFormat: Text.PlainText
        font: control.font
        color: "white"
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignLeft
    }
    background: Rectangle {
        visible: control.isWanted
        radius: 8
        color: Theme.tooltip
        border.width: Theme.dark ? 1 : 0
        border.color: Theme.outline
    }
}

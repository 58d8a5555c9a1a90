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

    // The tooltip is hidden while its control has a popup open, which it would cover.
    Cover {
        id: cover
        item: control.visible ? control.parent : null
    }

    contentItem: ReadingText {
        visible: !cover.isThere
        text: control.text
        textFormat: Text.PlainText
        font: control.font
        color: "white"
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignLeft
    }
    background: Rectangle {
        visible: !cover.isThere
        radius: 8
        color: Theme.tooltip
        border.width: Theme.dark ? 1 : 0
        border.color: Theme.outline
    }
}

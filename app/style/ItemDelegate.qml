import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// A row of a list. For more than an icon and a text, give it a `contentItem` of your own.
T.ItemDelegate {
    id: control

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: Math.max(44, implicitContentHeight + topPadding + bottomPadding)
    horizontalPadding: 16
    verticalPadding: 0
    spacing: 12
    font: Theme.bodyMedium
    focusPolicy: Qt.StrongFocus
    icon.width: 22
    icon.height: 22
    icon.color: Theme.alpha(Theme.onSurface, Shown.enabled ? 180 : 97)

    contentItem: RowContent {
        control: control
    }
    background: Rectangle {
        radius: 12
        color: control.highlighted ? Theme.primaryContainer : "transparent"

        Ink {
            anchors.fill: parent
            control: control
            color: Theme.primary
            radius: parent.radius
            ringDistance: -2
        }
    }
}

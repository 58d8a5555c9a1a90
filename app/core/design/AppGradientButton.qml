import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// The button for the one thing that a page wants its reader to do.
T.AbstractButton {
    id: control

    property real minimumHeight: 44
    // Set while the button's action runs: a spinner takes the place of the icon, and the button can't be
    // pressed.
    property bool busy

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: Math.max(minimumHeight, implicitContentHeight + topPadding + bottomPadding)
    horizontalPadding: 20
    verticalPadding: 12
    spacing: 8
    font: Theme.font(14, 700)
    icon.width: 19
    icon.height: 19
    icon.color: "white"
    enabled: !busy

    transform: Translate {
        y: control.hovered && !control.down ? -1.5 : 0

        Behavior on y {
            NumberAnimation {
                duration: Theme.duration(150)
                easing.type: Easing.OutCubic
            }
        }
    }

    contentItem: ButtonContent {
        control: control
        color: "white"
        busy: control.busy
    }
    background: GradientBox {
        radius: 12
        from: Theme.brand
        to: "#339EEB"

        SoftShadow {
            anchors.fill: parent
            z: -1
            offset: 8
            blur: 24
            color: "#404F46E5"
        }
        Ink {
            anchors.fill: parent
            control: control
            color: "white"
            radius: 12
            hoverAlpha: 0
            pressAlpha: 20
            splashAlpha: 40
        }
    }
}

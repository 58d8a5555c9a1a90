import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// The button for the one thing that a page wants its reader to do.
T.AbstractButton {
    id: control

    property real minimumHeight: 44

    readonly property real iconSpace: icon.name ? 19 + spacing : 0

    implicitWidth: label.implicitWidth + iconSpace + leftPadding + rightPadding
    implicitHeight: Math.max(minimumHeight, implicitContentHeight + topPadding + bottomPadding)
    horizontalPadding: 20
    verticalPadding: 12
    spacing: 8
    font: Theme.font(14, 700)

    transform: Translate {
        y: control.hovered && !control.down ? -1.5 : 0

        Behavior on y {
            NumberAnimation {
                duration: Theme.duration(150)
                easing.type: Easing.OutCubic
            }
        }
    }

    contentItem: Item {
        implicitHeight: Math.max(20, label.implicitHeight - 2)

        Row {
            anchors.centerIn: parent
            spacing: control.spacing

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                visible: control.icon.name
                icon: control.icon.name
                size: 19
                color: "white"
            }
            ReadingText {
                id: label
                anchors.verticalCenter: parent.verticalCenter
                width: Math.min(Math.ceil(implicitWidth), control.availableWidth - control.iconSpace)
                text: control.text
                textFormat: Text.PlainText
                font: control.font
                color: "white"
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 11
                elide: Text.ElideRight
            }
        }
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

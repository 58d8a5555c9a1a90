import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// The main button of a sign-in step.
T.Button {
    id: control

    property bool active
    property bool loading

    implicitHeight: 56
    enabled: active && !loading
    font: Theme.font(16, 700)

    readonly property bool isLit: active || loading

    contentItem: Item {
        Row {
            anchors.centerIn: parent
            spacing: 10
            visible: !control.loading

            Text {
                anchors.verticalCenter: parent.verticalCenter
                text: control.text
                font: control.font
                color: control.isLit ? "white" : Theme.onSurfaceVariant
            }
            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: control.icon.name
                size: 20
                color: control.isLit ? "white" : Theme.onSurfaceVariant
            }
        }
        BouncingDots {
            anchors.centerIn: parent
            visible: control.loading
            color: "white"
        }
    }
    background: Item {
        SoftShadow {
            anchors.fill: parent
            opacity: lit.opacity
            blur: 24
            offset: 8
            color: Theme.alpha(Theme.brand, 70)
        }
        Rectangle {
            anchors.fill: parent
            radius: 16
            color: Theme.surfaceContainerHigh
        }
        Rectangle {
            id: lit
            anchors.fill: parent
            radius: 16
            opacity: control.isLit ? 1 : 0
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop {
                    position: 0
                    color: "#6366F1"
                }
                GradientStop {
                    position: 1
                    color: Theme.brand
                }
            }

            Behavior on opacity {
                NumberAnimation {
                    duration: Theme.duration(200)
                }
            }
        }
        Ink {
            anchors.fill: parent
            control: control
            color: "white"
            radius: 16
        }
    }
}

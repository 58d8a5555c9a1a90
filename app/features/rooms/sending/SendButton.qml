import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// The round button that sends, or records while there is nothing to send. Its icons turn into each other.
T.AbstractButton {
    id: root

    property bool isFilled
    // Whether the microphone is being opened.
    property bool isWaiting

    implicitWidth: 46
    implicitHeight: 46
    icon.width: 20
    Accessible.name: text
    T.ToolTip.text: text
    T.ToolTip.visible: hovered && !down
    T.ToolTip.delay: 500
    // A tooltip that is about to appear would keep the old text.
    onTextChanged: T.ToolTip.hide()

    background: Rectangle {
        radius: width / 2
        color: root.isFilled ? ChatTokens.accent : Theme.surfaceContainerHighest
        border.width: root.isFilled ? 0 : 1
        border.color: Theme.alpha(Theme.outline, Theme.dark ? 60 : 110)

        Behavior on color { ColorAnimation { duration: Theme.duration(220) } }
        SoftShadow {
            anchors.fill: parent
            z: -1
            visible: root.isFilled
            blur: 12
            offset: 4
            color: Theme.alpha(ChatTokens.accent, 70)
        }
        Ink {
            anchors.fill: parent
            control: root
            color: root.isFilled ? Theme.onPrimary : Theme.onSurface
            radius: parent.radius
        }
    }
    contentItem: Item {
        ProgressRing {
            anchors.fill: parent
            spinning: opacity > 0
            stroke: 2
            opacity: root.isWaiting ? 1 : 0

            Behavior on opacity { SoftAnimation { } }
        }
        Repeater {
            model: [root.icon.name]

            AppIcon {
                id: sign
                required property string modelData

                anchors.centerIn: parent
                icon: modelData
                size: root.icon.width
                color: root.isFilled ? Theme.onPrimary : Theme.alpha(Theme.onSurface, 180)

                ParallelAnimation {
                    running: true

                    NumberAnimation {
                        target: sign
                        property: "opacity"
                        from: 0
                        to: 1
                        duration: Theme.duration(220)
                    }
                    NumberAnimation {
                        target: sign
                        property: "rotation"
                        from: -90
                        to: 0
                        duration: Theme.duration(220)
                        easing.type: Easing.OutCubic
                    }
                    SoftAnimation {
                        target: sign
                        property: "scale"
                        from: 0.5
                        to: 1
                        duration: Theme.duration(220)
                        overshoots: true
                    }
                }
            }
        }
    }
}

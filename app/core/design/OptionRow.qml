import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A switch for how a message goes, which stands out while it changes that. The owner keeps the value:
//
//     OptionRow { icon.name: "file"; text: …; value: root.asFile; onPicked: value => root.asFile = value }
SwitchDelegate {
    id: root

    required value
    property bool isHighlighted: value
    property string explanation

    font: Theme.font(14, isHighlighted ? 600 : 400)
    topPadding: 10
    bottomPadding: 10
    leftPadding: mirrored ? 8 : 16
    rightPadding: mirrored ? 16 : 8
    Accessible.description: explanation

    contentItem: Item {
        implicitHeight: texts.height

        AppIcon {
            id: mark
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            icon: root.icon.name
            size: 18
            color: root.isHighlighted ? Theme.primary : Theme.alpha(Theme.onSurface, 120)
        }
        Column {
            id: texts
            anchors {
                left: mark.right
                leftMargin: 12
                right: parent.right
                rightMargin: root.indicator.width + 12
                verticalCenter: parent.verticalCenter
            }
            spacing: 2

            Label {
                width: parent.width
                text: root.text
                font: root.font
                color: root.isHighlighted || root.explanation ? Theme.onSurface : Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
            Label {
                width: parent.width
                visible: text
                text: root.explanation
                font: Theme.labelSmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
        }
    }
    background: Rectangle {
        radius: 12
        color: root.isHighlighted ? Theme.alpha(Theme.primary, 8) : Theme.surfaceContainerHighest
        border.width: root.isHighlighted ? 1 : 0.5
        border.color: root.isHighlighted ? Theme.alpha(Theme.primary, 80) : Theme.outline

        Behavior on color {
            ColorAnimation { duration: Theme.duration(150) }
        }
        Behavior on border.color {
            ColorAnimation { duration: Theme.duration(150) }
        }
        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }
}

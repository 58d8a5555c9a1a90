import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Home

// The number of messages of one kind. A press shows this kind in the chart.
T.AbstractButton {
    id: root

    required property activityTotal row
    property color tint

    // The number in the tile, which runs from the old total to the new one.
    property real counted: row.total

    implicitHeight: implicitContentHeight + 20
    horizontalPadding: 12
    verticalPadding: 10
    text: row.label
    Accessible.name: row.spoken
    Accessible.checkable: true
    Accessible.checked: checked

    Behavior on counted {
        NumberAnimation {
            duration: Theme.duration(400)
            easing.type: Easing.OutCubic
        }
    }

    contentItem: Column {
        spacing: 2

        Item {
            width: parent.width
            height: label.height

            AppIcon {
                id: icon
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: root.row.icon
                size: 14
                color: root.tint
            }
            Label {
                id: label
                anchors { left: icon.right; leftMargin: 6; right: parent.right }
                text: root.text
                font: Theme.font(12, 600)
                color: Theme.onSurfaceVariant
                elide: Text.ElideRight
            }
        }
        Label {
            width: parent.width
            text: App.digits(Math.round(root.counted))
            font: Theme.font(24, 800)
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 12
            color: root.checked ? Theme.readable(root.tint) : Theme.onSurface
        }
    }
    background: Rectangle {
        radius: 12
        color: root.checked ? Theme.alpha(root.tint, 22) : Theme.surface
        border.width: root.checked ? 1.5 : 1
        border.color: root.checked ? Theme.alpha(root.tint, 120) : Theme.outline

        Behavior on color {
            ColorAnimation { duration: Theme.duration(250) }
        }
        Ink {
            anchors.fill: parent
            control: root
            color: root.tint
            radius: parent.radius
        }
    }
}

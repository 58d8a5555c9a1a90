import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Shell

T.AbstractButton {
    id: root

    required property appDestination destination
    readonly property bool selected: Router.destination === destination.path

    implicitHeight: Math.max(40, label.implicitHeight + 12)
    objectName: "sidebar-" + destination.name
    text: destination.label
    Accessible.role: Accessible.PageTab
    Accessible.selected: selected

    background: Rectangle {
        radius: 12
        color: Theme.alpha(Theme.primaryContainer, root.selected ? 255 : root.hovered ? 140 : 0)

        Behavior on color {
            ColorAnimation {
                duration: Theme.duration(150)
                easing.type: Easing.BezierSpline
                easing.bezierCurve: [0.22, 1, 0.36, 1, 1, 1]
            }
        }
        Rectangle {
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            width: 3
            height: root.selected ? 20 : 0
            radius: 1.5
            color: Theme.primary

            Behavior on height {
                SoftAnimation {
                    duration: Theme.duration(150)
                }
            }
        }
        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
            hoverAlpha: 0
            ringDistance: -2
        }
    }
    contentItem: Item {
        NavIcon {
            id: picture
            anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
            icon: root.selected ? root.destination.selectedIcon : root.destination.icon
            color: root.selected ? Theme.primary : root.hovered ? Theme.onSurface : Theme.onSurfaceVariant
        }
        ReadingText {
            id: label
            anchors { left: picture.right; leftMargin: 12; right: mark.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
            text: root.text
            font: Theme.font(14, root.selected ? 800 : 500)
            color: root.selected ? Theme.primary : Theme.onSurface
            elide: Text.ElideRight
            horizontalAlignment: Text.AlignLeft
        }
        NewFeaturePill {
            id: mark
            anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
            feature: root.destination.featureKey
        }
    }
}

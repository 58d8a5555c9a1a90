import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.History

// A day of the calendar, which a press chooses.
T.AbstractButton {
    id: root

    required property calendarDay row
    property real radius
    property color ground: Theme.surface
    property color edge: "transparent"

    readonly property color tint: MessageColors.states[row.state]

    signal chosen(double day)

    objectName: "day-" + row.key
    enabled: row.isChoosable
    text: row.spoken
    Accessible.name: text
    Accessible.checkable: true
    Accessible.checked: row.isSelected
    onClicked: chosen(row.key)

    background: Rectangle {
        radius: root.radius
        color: root.row.isSelected ? Qt.tint(root.ground, Theme.alpha(Theme.primary, Theme.dark ? 50 : 30)) : root.ground
        border.width: root.edge.a ? 1 : 0
        border.color: root.edge

        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: root.radius
            ringDistance: -3
        }
    }
    HoverHandler {
        enabled: root.enabled
        cursorShape: Qt.PointingHandCursor
    }
}

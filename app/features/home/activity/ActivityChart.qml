import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The chart of the messages on each day. It shows the number of the day under the pointer.
LineChart {
    id: root

    property alias series: root.values
    property color tint

    objectName: "activityChart"
    color: tint
    gridColor: Theme.outline
    duration: Theme.duration(400)
    Accessible.role: Accessible.Chart
    Accessible.name: hasMark ? value.text : App.text("نمودار ارسال روزانه", "Messages a day")

    Rectangle {
        anchors { fill: parent; margins: -6 }
        visible: root.activeFocus
        radius: 8
        color: "transparent"
        border.width: 2
        border.color: Theme.focus
    }
    Rectangle {
        x: root.mark.x - 0.5
        width: 1
        height: parent.height
        visible: root.hasMark
        color: Theme.alpha(root.tint, 90)
    }
    Rectangle {
        x: root.mark.x - 6
        y: root.mark.y - 6
        width: 12
        height: 12
        radius: 6
        visible: root.hasMark
        color: Theme.surfaceContainerHighest

        Rectangle {
            anchors { fill: parent; margins: 2 }
            radius: 4
            color: root.tint
        }
    }
    Rectangle {
        x: Math.max(0, Math.min(root.width - width, root.mark.x - width / 2))
        y: root.mark.y >= height + 16 ? root.mark.y - height - 16 : root.mark.y + 16
        width: Math.min(120, Math.ceil(value.implicitWidth) + 32)
        height: value.height + 16
        radius: 8
        visible: root.hasMark
        color: Theme.onSurface

        Label {
            id: value
            anchors.centerIn: parent
            text: App.digits(root.markedValue)
            font: Theme.font(14, 800)
            color: Theme.surface
        }
    }
}

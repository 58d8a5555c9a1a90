import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The number of a step, or a tick once the step is done.
Item {
    id: root

    required property setupStep row

    implicitWidth: 28
    implicitHeight: 28

    Rectangle {
        anchors.fill: parent
        radius: 14
        color: "transparent"
        border.width: 2
        border.color: Theme.outline
    }
    GradientBox {
        anchors.fill: parent
        radius: 14
        from: Theme.brand
        to: "#339EEB"
        opacity: root.row.isDue ? 1 : 0

        Behavior on opacity {
            NumberAnimation { duration: Theme.duration(250) }
        }
    }
    Label {
        anchors.centerIn: parent
        text: root.row.number
        font: Theme.font(12, 800)
        color: root.row.isDue ? "white" : Theme.onSurfaceVariant
        Accessible.ignored: true
    }
    Rectangle {
        anchors.fill: parent
        radius: 14
        color: Theme.success
        opacity: root.row.isDone ? 1 : 0

        Behavior on opacity {
            NumberAnimation { duration: Theme.duration(250) }
        }
        AppIcon {
            anchors.centerIn: parent
            icon: "check_rounded"
            size: 18
            color: "white"
        }
    }
}

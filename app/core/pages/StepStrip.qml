import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The steps of a flow: what is done, what is on, what is still to come.
Row {
    id: root

    required property var labels
    required property int current

    spacing: 8

    Repeater {
        model: root.labels

        Column {
            id: step

            required property int index
            required property string modelData
            readonly property bool isDone: index < root.current
            readonly property bool isCurrent: index === root.current

            width: (root.width - (root.labels.length - 1) * root.spacing) / root.labels.length
            spacing: 6
            Accessible.role: Accessible.PageTab
            Accessible.name: modelData
            Accessible.selectable: true
            Accessible.selected: isCurrent

            Rectangle {
                width: parent.width
                height: 5
                radius: 2.5
                color: Theme.outline

                GradientBox {
                    anchors.left: parent.left
                    width: parent.width * filled
                    height: parent.height
                    visible: width > 0
                    radius: 2.5
                    from: Theme.brand
                    to: "#339EEB"

                    property real filled: step.index <= root.current ? 1 : 0

                    Behavior on filled {
                        SoftAnimation {
                            duration: Theme.duration(400)
                        }
                    }
                }
            }
            Row {
                width: parent.width
                spacing: 2

                AppIcon {
                    id: mark
                    anchors.verticalCenter: parent.verticalCenter
                    visible: step.isDone
                    icon: "check"
                    size: 14
                    color: Theme.success
                }
                Label {
                    width: parent.width - (mark.visible ? 16 : 0)
                    text: step.modelData
                    font: Theme.font(12, step.isCurrent ? 800 : 600)
                    fontSizeMode: Text.HorizontalFit
                    minimumPixelSize: 9
                    color: step.isCurrent ? Theme.primary : Theme.onSurfaceVariant
                    elide: Text.ElideRight
                    Accessible.ignored: true
                }
            }
        }
    }
}

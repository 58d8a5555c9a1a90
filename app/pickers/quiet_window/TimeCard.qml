import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// A button that shows the beginning or the end of the quiet hours.
T.AbstractButton {
    id: control

    required property string time

    implicitHeight: content.height + 24
    padding: 12
    Accessible.name: text
    Accessible.description: clock.text

    contentItem: Item {
        Column {
            id: content
            width: parent.width
            spacing: 2

            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 4

                AppIcon {
                    anchors.verticalCenter: parent.verticalCenter
                    icon: control.icon.name
                    size: 15
                    color: Theme.onSurfaceVariant
                }
                Text {
                    width: Math.min(Math.ceil(implicitWidth), content.width - 19)
                    text: control.text
                    textFormat: Text.PlainText
                    font: Theme.labelMedium
                    color: Theme.onSurfaceVariant
                    elide: Text.ElideRight
                }
            }
            Text {
                id: clock
                anchors.horizontalCenter: parent.horizontalCenter
                text: App.leftToRight(App.digits(control.time))
                font: Theme.font(24, 900)
                color: Theme.primary
            }
            AppIcon {
                anchors.horizontalCenter: parent.horizontalCenter
                icon: "expand_more_rounded"
                size: 18
                color: Theme.onSurfaceVariant
            }
        }
    }
    background: Rectangle {
        radius: 12
        color: Theme.surface
        border.width: 1
        border.color: Theme.outline

        Ink {
            anchors.fill: parent
            control: control
            color: Theme.primary
            radius: 12
        }
    }
}

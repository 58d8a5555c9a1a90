import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.AbstractButton {
    id: root

    objectName: "editorRefine"
    implicitWidth: label.implicitWidth + 20
    implicitHeight: 26
    text: "اصلاح متن"

    contentItem: Item {
        Row {
            id: label
            anchors.centerIn: parent
            spacing: 5
            layoutDirection: Qt.RightToLeft

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "auto_fix_high_rounded"
                size: 13
                color: Theme.primary
            }
            Text {
                anchors.verticalCenter: parent.verticalCenter
                text: root.text
                font: Theme.font(11, 600)
                color: Theme.primary
            }
        }
    }
    background: Rectangle {
        radius: 8
        color: "transparent"
        border.color: Theme.alpha(Theme.primary, 90)

        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// One point of a preparation step, with its icon:
//
//     PrepPoint { width: parent.width; icon: "groups_rounded"; text: … }
Item {
    id: root

    required property string icon
    required property string text

    implicitHeight: Math.max(sign.height, label.y + label.height)

    Rectangle {
        id: sign
        anchors.left: parent.left
        width: 34
        height: 34
        radius: 17
        color: Theme.primaryContainer

        AppIcon {
            anchors.centerIn: parent
            icon: root.icon
            size: 18
            color: Theme.primary
        }
    }
    Label {
        id: label
        anchors { left: sign.right; leftMargin: 12; right: parent.right }
        y: Math.max(0, (sign.height - height / lineCount) / 2)
        text: root.text
        font: Theme.font(13.5, 600)
        lineHeight: 1.2
        wrapMode: Text.Wrap
    }
}

import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// The bar that says when the next message goes out. A press on it changes the time.
T.AbstractButton {
    id: root

    required property string label

    signal cleared()

    implicitHeight: 44
    text: App.text("ارسال در %1", "Goes out on %1").arg(label)
    Accessible.name: text
    Accessible.description: App.text("ویرایش", "Edit")

    background: Rectangle {
        radius: 12
        color: Theme.alpha(ChatTokens.warning, 16)

        Ink {
            anchors.fill: parent
            control: root
            color: ChatTokens.warning
            radius: parent.radius
        }
    }
    contentItem: Item {
        AppIcon {
            id: clock
            anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
            icon: "schedule_send_rounded"
            size: 18
            color: ChatTokens.warning
        }
        Label {
            anchors {
                left: clock.right
                leftMargin: 8
                right: edit.left
                rightMargin: 8
                verticalCenter: parent.verticalCenter
            }
            text: root.text
            font: Theme.font(12.5, 700)
            color: Theme.readable(ChatTokens.warning)
            elide: Text.ElideRight
        }
        Label {
            id: edit
            anchors { right: clear.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
            text: App.text("ویرایش", "Edit")
            font: Theme.font(12.5, 700)
            color: Theme.readable(ChatTokens.warning)
            Accessible.ignored: true
        }
        ComposerButton {
            id: clear
            objectName: "schedule-clear"
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            icon.name: "close"
            icon.width: 18
            icon.color: ChatTokens.warning
            text: App.text("حذف", "Remove")
            onClicked: root.cleared()
        }
    }
}

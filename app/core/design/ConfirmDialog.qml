import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Asks before something that can't be taken back; `accepted` only follows a press on confirm.
//
//     ConfirmDialog { title: …; message: …; icon: "trash"; onAccepted: rooms.remove(room.id) }
Dialog {
    id: root

    property string message
    property string icon: "link_off_rounded"
    property color accent: Theme.error
    property string confirmText: App.text("تایید", "Confirm")
    property string cancelText: App.text("لغو", "Cancel")
    property bool canConfirm: true
    // Whether something is under way that is better waited for: a ring turns around the icon, and the confirm
    // button is less prominent.
    property bool isWaiting
    // What stands between the texts and the buttons, such as a CheckBox.
    default property alias extra: extraPlace.data

    // The dialog may have been left by its other button, which would get the next Enter.
    onAboutToShow: cancel.focus = true

    maximumWidth: 360
    margins: 16
    header: null
    padding: 24
    topPadding: 24
    bottomPadding: 0

    contentItem: DialogColumn {
        spacing: 8

        IconDisc {
            anchors.horizontalCenter: parent.horizontalCenter
            icon: root.icon
            tint: root.accent

            ProgressRing {
                anchors { fill: parent; margins: -5 }
                visible: root.isWaiting
                spinning: visible
                stroke: 2.5
                color: root.accent
            }
        }
        Label {
            width: parent.width
            topPadding: 8
            text: root.title
            font: Theme.font(16, 700)
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
            Accessible.role: Accessible.Heading
        }
        Label {
            width: parent.width
            text: root.message
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            lineHeight: 1.15
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
        Column {
            id: extraPlace
            width: parent.width
            topPadding: 4
            visible: children.length > 0
        }
    }
    footer: Item {
        implicitHeight: answers.height + 48

        Row {
            id: answers
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 24 }
            spacing: 10

            Button {
                id: cancel
                objectName: "platform-unlink-cancel"
                width: (answers.width - answers.spacing) / 2
                outlined: true
                accent: Theme.onSurface
                edge: Theme.outline
                radius: 10
                text: root.cancelText
                onClicked: root.reject()
            }
            Button {
                objectName: "platform-unlink-confirm"
                width: (answers.width - answers.spacing) / 2
                enabled: root.canConfirm
                tonal: root.isWaiting
                accent: root.accent
                radius: 10
                accentInk: Qt.colorEqual(root.accent, Theme.error) ? Theme.onError : "white"
                text: root.confirmText
                onClicked: root.accept()
            }
        }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// Says which chat gets the reports, and when.
Item {
    id: root

    required property AutosendFlow flow

    readonly property color ink: Theme.dark ? "#81E2C3" : "#168B7A"

    implicitHeight: box.height + 16

    Rectangle {
        id: box
        y: 16
        width: parent.width
        height: texts.height + 24
        radius: 12
        color: Theme.alpha(Theme.surfaceContainerHigh, 120)
        border.width: 1
        border.color: Theme.outline

        IconTile {
            id: sign
            anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
            size: 34
            icon: "bell"
            tint: root.ink
        }
        Column {
            id: texts
            anchors { left: sign.right; leftMargin: 12; right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
            spacing: 3

            Label {
                width: parent.width
                text: App.text("گزارش ارسال‌ها رو توی این چت برات می‌فرستیم", "We send your send reports to this chat")
                font: Theme.font(11, 700)
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
            Row {
                anchors.left: parent.left
                visible: root.flow.hasStatusChat
                spacing: 7

                ChatFace {
                    anchors.verticalCenter: parent.verticalCenter
                    face: root.flow.statusChat
                    size: 22
                }
                Label {
                    anchors.verticalCenter: parent.verticalCenter
                    width: Math.min(implicitWidth, texts.width - 29)
                    text: root.flow.statusChat.title
                    font: Theme.font(14, 800)
                    elide: Text.ElideRight
                }
            }
            Label {
                width: parent.width
                text: root.flow.reportMode
                font: Theme.font(11, 700)
                color: Theme.readable(root.ink)
                wrapMode: Text.Wrap
            }
        }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A page for somebody who writes, presses and goes through a list, while things open by themselves.
Item {
    id: root

    property string opened
    property string pressed
    property alias written: field.text

    Column {
        id: controls
        anchors.left: parent.left
        width: 240

        TextField { id: field; objectName: "field"; width: parent.width; label: "پیام" }
        Button { objectName: "send"; text: "ارسال"; onClicked: root.pressed += "s" }
        CheckBox { objectName: "tick"; text: "بی‌صدا"; onToggled: root.pressed += "t" }
        ItemDelegate {
            objectName: "row"
            width: parent.width
            text: "کانال"
            onClicked: root.pressed += "r"
        }
        ItemDelegate { objectName: "disabled"; width: parent.width; enabled: false; text: "غیرفعال" }
        ToolButton {
            objectName: "more"
            icon.name: "more"
            text: "بیشتر"
            onClicked: menu.open()

            Menu {
                id: menu
                MenuItem { text: "یک"; onTriggered: root.pressed += "1" }
                MenuItem { text: "دو"; onTriggered: root.pressed += "2" }
            }
        }
    }
    ListView {
        objectName: "list"
        anchors { left: controls.right; right: parent.right; top: parent.top; bottom: parent.bottom }
        clip: true
        model: 60
        header: Item {
            width: ListView.view.width
            height: 44

            Button { objectName: "header"; width: parent.width; text: "بالا"; onClicked: root.pressed += "h" }
        }
        footer: Item {
            width: ListView.view.width
            height: 44

            Button { objectName: "footer"; width: parent.width; text: "پایین" }
        }
        delegate: Item {
            id: entry

            required property int index

            width: ListView.view.width
            height: 50

            ItemDelegate { objectName: "row-" + entry.index; width: parent.width; text: "ردیف " + entry.index; onClicked: root.pressed += entry.index }
        }
    }
    ComboBox {
        objectName: "combo"
        anchors { left: parent.left; bottom: parent.bottom }
        width: controls.width
        label: "پیام‌رسان"
        model: ["تلگرام", "بله", "روبیکا"]
        onActivated: index => root.pressed += index
    }
    ConfirmDialog {
        visible: root.opened === "question"
        title: "حذف بشه؟"
        onAccepted: root.pressed += "!"
        onClosed: root.opened = ""
    }
    FailedPopup {
        visible: root.opened === "failure"
        message: "سرویس جواب نمی‌دهد."
        onRetry: root.pressed += "!"
    }
    ToastOverlay { }
}

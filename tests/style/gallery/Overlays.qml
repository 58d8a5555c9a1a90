import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Opens one of the things that can lie over a page.
Item {
    id: root

    property string shown

    Component.onCompleted: {
        if (shown === "sheet")
            Qt.callLater(times.open);
        if (shown === "menu")
            Qt.callLater(menu.open);
    }

    Label {
        anchors.centerIn: parent
        text: "صفحه‌ی زیرین"
    }
    Dialog {
        visible: root.shown === "dialog"
        title: "ویرایش نام اتاق"
        standardButtons: Dialog.Save | Dialog.Cancel

        TextField {
            width: parent.width
            label: "نام"
            text: "فروشگاه"
        }
    }
    ConfirmDialog {
        visible: root.shown === "confirm"
        title: "اتاق حذف بشه؟"
        message: "اتاق «فروشگاه» برای همیشه حذف می‌شه."
        icon: "trash"
        confirmText: "حذف"
        cancelText: "انصراف"
    }
    FailedPopup {
        visible: root.shown === "failed"
        message: "اطلاعات حساب باز نشد. اینترنتت رو چک کن و دوباره امتحان کن."
    }
    OnDemand {
        id: times

        Sheet {
            title: "زمان‌بندی ارسال"
            footer: DialogButtonBox {
                Button { text: "انصراف"; flat: true; DialogButtonBox.buttonRole: DialogButtonBox.RejectRole }
                Button { text: "ذخیره"; DialogButtonBox.buttonRole: DialogButtonBox.AcceptRole }
            }

            Repeater {
                model: 14
                TextField {
                    required property int index
                    width: parent.width
                    label: "زمان " + App.digits(index + 1)
                }
            }
        }
    }
    Menu {
        id: menu
        title: "اتاق"
        x: 100
        y: 100
        MenuItem { text: "ویرایش"; icon.name: "edit" }
        MenuItem { text: "کپی"; icon.name: "link"; enabled: false }
        MenuItem { text: "بی‌صدا"; checkable: true; checked: true }
        Menu { title: "بیشتر"; MenuItem { text: "یک" } }
        MenuSeparator { }
        MenuItem { text: "حذف اتاق"; icon.name: "trash"; destructive: true }
    }
    ComboBox {
        objectName: "combo"
        visible: root.shown === "combo"
        x: 120
        y: 60
        label: "پیام‌رسان"
        model: ["تلگرام", "بله", "روبیکا", "ایتا"]
        currentIndex: 1
    }
    ToolButton {
        objectName: "tooltip"
        visible: root.shown === "tooltip"
        x: 200
        y: 100
        icon.name: "refresh"
        text: "به‌روزرسانی چت‌ها"
    }
    Drawer {
        visible: root.shown === "drawer"
        title: "منو"
        edge: Qt.RightEdge
        width: 300
        height: root.height

        Column {
            width: parent.width
            padding: 12
            Repeater {
                model: ["داشبورد", "پیام‌ها", "اتاق‌ها"]
                ItemDelegate { required property string modelData; width: 276; text: modelData; icon.name: "chats" }
            }
        }
    }
    ToastOverlay { }
}

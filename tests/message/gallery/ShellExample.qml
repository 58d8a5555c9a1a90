import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A sheet with a list, which scrolls by itself, and a control of its own in the header.
SheetShell {
    id: root

    title: "چت‌های این اتاق"
    icon: "chats"
    trailing: Button {
        objectName: "trailing"
        flat: true
        accent: Theme.error
        icon.name: "close"
        text: "حذف زمان‌بندی"
    }
    action: Button {
        width: parent.width
        text: "تأیید"
    }

    ListView {
        objectName: "list"
        width: parent.width
        height: Math.min(contentHeight, root.room)
        clip: true
        model: 40
        delegate: ItemDelegate {
            required property int index
            width: ListView.view.width
            text: "کانال " + App.digits(index + 1)
        }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// The button of a room in the list, with a menu to edit or delete the room.
ToolButton {
    id: root

    required property roomRow row

    signal edited
    signal deleted

    objectName: "room-options-" + row.id
    icon.name: "more_vert_rounded"
    text: App.text("گزینه‌های بیشتر", "More actions")
    Accessible.description: row.title
    onClicked: menu.open()

    OnDemand {
        id: menu
        y: root.height

        Menu {
            MenuItem {
                objectName: "room-edit"
                icon.name: "edit"
                text: App.text("ویرایش", "Edit")
                onTriggered: root.edited()
            }
            MenuItem {
                objectName: "room-delete"
                destructive: true
                icon.name: "trash"
                text: App.text("حذف اتاق", "Delete room")
                onTriggered: root.deleted()
            }
        }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms
import Palindorvex.Style

// The actions for the rooms in the list: open, make, edit and delete, with the sheets
// and the question that belong to them.
Item {
    id: root

    required property RoomsPage page
    property roomRow row

    function visit(room: roomRow) { Router.goNamed("chat-room", { id: room.id }); }
    function create() { sheet.make().edit(0); }
    function edit(room: roomRow) { sheet.make().edit(room.id); }
    function choose(room: roomRow) {
        row = room;
        choices.open();
    }
    function remove(room: roomRow) {
        row = room;
        question.open();
    }

    OnDemand {
        id: sheet

        RoomSheet {
            onCreated: id => Router.goNamed("chat-room", { id: id })
        }
    }
    OnDemand {
        id: question

        ConfirmDialog {
            title: App.text("اتاق حذف بشه؟", "Delete this room?")
            message: App.text("اتاق «" + root.row.title + "» برای همیشه حذف می‌شه.", "“" + root.row.title + "” will be deleted for good.")
            icon: "trash"
            confirmText: App.text("حذف", "Delete")
            cancelText: App.text("انصراف", "Cancel")
            onAccepted: root.page.remove(root.row.id)
        }
    }
    OnDemand {
        id: choices

        Sheet {
            id: choice

            // The function that runs once the sheet has closed.
            property var next

            title: root.row.title
            leftPadding: 8
            rightPadding: 8
            bottomPadding: 12
            contentSpacing: 0
            onAboutToShow: next = undefined
            onClosed: if (next) next(root.row)

            ItemDelegate {
                width: parent.width
                implicitHeight: 52
                icon.name: "open_in_new_rounded"
                icon.color: Theme.primary
                text: App.text("ورود به اتاق", "Open room")
                onClicked: {
                    choice.next = root.visit;
                    choice.close();
                }
            }
            ItemDelegate {
                width: parent.width
                implicitHeight: 52
                icon.name: "edit"
                text: App.text("ویرایش", "Edit")
                onClicked: {
                    choice.next = root.edit;
                    choice.close();
                }
            }
            ItemDelegate {
                id: deletion
                width: parent.width
                implicitHeight: 52
                icon.name: "trash"
                icon.color: Theme.error
                text: App.text("حذف اتاق", "Delete room")
                onClicked: {
                    choice.next = root.remove;
                    choice.close();
                }

                contentItem: RowContent {
                    control: deletion
                    color: Theme.error
                }
            }
        }
    }
}

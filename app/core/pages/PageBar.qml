import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Turns the pages of a list that shows one at a time, and sets how long they are.
//
//     ending: PageBar { list: history.messages; size: history.pageSize; onSizeChosen: size => history.pageSize = size }
Item {
    id: root

    required property PagedModel list
    required property int size

    signal sizeChosen(int size)

    implicitHeight: 60

    Row {
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        spacing: 4

        ToolButton {
            objectName: "previousPage"
            enabled: root.list.page > 1
            icon.name: "chevron_left_rounded"
            text: App.text("صفحه‌ی قبل", "Previous page")
            onClicked: root.list.turnTo(root.list.page - 1)
        }
        Label {
            anchors.verticalCenter: parent.verticalCenter
            text: App.text("صفحه %1 از %2", "Page %1 of %2").arg(App.digits(root.list.page)).arg(App.digits(root.list.lastPage))
            font: Theme.font(13, 600)
        }
        ToolButton {
            objectName: "nextPage"
            enabled: root.list.page < root.list.lastPage
            icon.name: "chevron_right_rounded"
            text: App.text("صفحه‌ی بعد", "Next page")
            onClicked: root.list.turnTo(root.list.page + 1)
        }
    }
    Button {
        id: length
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        flat: true
        text: root.labelOf(root.size)
        icon.name: "expand_more_rounded"
        onClicked: choices.open()

        Menu {
            id: choices
            y: -height

            Repeater {
                model: [10, 20, 50, 100]

                MenuItem {
                    required property int modelData

                    checkable: true
                    checked: modelData === root.size
                    text: root.labelOf(modelData)
                    onTriggered: root.sizeChosen(modelData)
                }
            }
        }
    }

    function labelOf(size) { return App.text("%1 در صفحه", "%1 per page").arg(App.digits(size)); }
}

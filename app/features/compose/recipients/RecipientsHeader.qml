import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose

// The heading of the recipients: how many chats are chosen, and buttons that choose all or save the choice.
Item {
    id: root

    required property Recipients recipients
    // Whether some messenger shows only chats of one type, for instance: "select all" would choose the hidden ones,
    // too.
    property bool isFiltered

    implicitHeight: 40

    StepBadge {
        id: step
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        number: 2
    }
    Label {
        id: title
        anchors { left: step.right; leftMargin: 10; verticalCenter: parent.verticalCenter }
        text: App.text("گیرنده‌ها", "Recipients")
        font: Theme.font(16, 700)
        Accessible.role: Accessible.Heading
    }
    Rectangle {
        anchors { left: title.right; leftMargin: 8; verticalCenter: parent.verticalCenter }
        width: Math.max(24, count.implicitWidth + 14)
        height: 24
        radius: 12
        color: Theme.primary
        scale: root.recipients.selectedCount ? 1 : 0

        Behavior on scale {
            NumberAnimation { duration: Theme.duration(150); easing.type: Easing.OutCubic }
        }
        Label {
            id: count
            objectName: "recipients-count"
            anchors.centerIn: parent
            text: App.digits(root.recipients.selectedCount)
            font: Theme.font(12, 800)
            color: Theme.onPrimary
            onTextChanged: change.restart()

            NumberAnimation on scale {
                id: change
                from: 0.5
                to: 1
                duration: Theme.duration(150)
                easing.type: Easing.OutCubic
            }
        }
    }
    Button {
        objectName: "recipients-all"
        anchors { right: more.left; verticalCenter: parent.verticalCenter }
        visible: root.recipients.isSelectable && (root.recipients.isAllSelected || !root.isFiltered)
        flat: true
        // During a search, the button leaves out the chats that were not found.
        text: root.recipients.search
            ? root.recipients.isAllSelected ? App.text("لغو انتخاب این‌ها", "Clear these") : App.text("انتخاب همه‌ی این‌ها", "Select these")
            : root.recipients.isAllSelected ? App.text("لغو همه", "Clear") : App.text("انتخاب همه", "Select All")
        onClicked: root.recipients.toggleAll()
    }
    ToolButton {
        id: more
        objectName: "recipients-more"
        anchors { right: parent.right; rightMargin: -8; verticalCenter: parent.verticalCenter }
        icon.name: "more"
        text: App.text("گزینه‌های بیشتر", "More options")
        onClicked: menu.open()

        Menu {
            id: menu
            x: mirrored ? 0 : parent.width - width
            y: parent.height

            Entry {
                objectName: "recipients-save"
                icon.name: "bookmarkPlus"
                text: App.text("ذخیره‌ی این انتخاب", "Save this selection")
                onTriggered: root.recipients.save()
            }
            Entry {
                objectName: "recipients-restore"
                visible: root.recipients.savedCount
                icon.name: "bookmark"
                text: App.text("استفاده از انتخاب ذخیره‌شده (", "Use saved selection (") + App.digits(root.recipients.savedCount) + ")"
                onTriggered: root.recipients.restore()
            }
            Entry {
                objectName: "recipients-forget"
                visible: root.recipients.savedCount
                icon.name: "bookmarkX"
                text: App.text("حذف انتخاب ذخیره‌شده", "Delete saved selection")
                onTriggered: root.recipients.forget()
            }
        }
    }

    component Entry: MenuItem {
        implicitHeight: visible ? 48 : 0
    }
}

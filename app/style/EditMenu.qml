import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The menu that a right click, or a finger that stays, opens in every text field. It is made when it opens, and goes
// when it closes.
TapHandler {
    id: root

    required property Item field

    function open() {
        // Whoever pastes here goes on writing here. A field of one line doesn't take the keyboard by itself.
        parent.forceActiveFocus();
        contents.createObject(field).popup(point.position);
    }

    acceptedButtons: Qt.RightButton
    // The buttons filter mice only: a finger's tap comes here, too.
    onTapped: (place, button) => { if (button === Qt.RightButton) open(); }
    onLongPressed: open()

    readonly property Component contents: Component {
        Menu {
            title: App.text("ویرایش", "Edit")
            onClosed: destroy()

            MenuItem {
                text: App.text("بریدن", "Cut")
                icon.name: "content_cut_rounded"
                enabled: root.field.selectedText && !root.field.readOnly
                onTriggered: root.field.cut()
            }
            MenuItem {
                text: App.text("کپی", "Copy")
                icon.name: "content_copy_rounded"
                enabled: root.field.selectedText
                onTriggered: root.field.copy()
            }
            MenuItem {
                text: App.text("چسباندن", "Paste")
                icon.name: "content_paste_rounded"
                enabled: root.field.canPaste
                onTriggered: root.field.paste()
            }
            MenuItem {
                text: App.text("انتخاب همه", "Select all")
                icon.name: "select_all_rounded"
                enabled: root.field.length
                onTriggered: root.field.selectAll()
            }
        }
    }
}

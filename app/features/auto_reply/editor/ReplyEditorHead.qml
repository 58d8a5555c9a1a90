import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// The title above the form, and the button that closes the form.
Item {
    id: root

    required property bool isNew

    signal cancelled

    implicitHeight: 44

    ToolButton {
        id: close
        objectName: "auto-reply-editor-close"
        anchors { left: parent.left; leftMargin: -8; verticalCenter: parent.verticalCenter }
        icon.name: "close"
        text: App.text("انصراف", "Cancel")
        onClicked: root.cancelled()
    }
    AutoReplyMark {
        id: mark
        anchors { left: close.right; leftMargin: 4; verticalCenter: parent.verticalCenter }
        size: 36
    }
    Label {
        anchors { left: mark.right; leftMargin: 12; right: parent.right; verticalCenter: parent.verticalCenter }
        text: root.isNew ? App.text("پاسخ جدید", "New auto reply") : App.text("ویرایش", "Edit")
        font: Theme.font(20, 900)
        elide: Text.ElideRight
        Accessible.role: Accessible.Heading
        Accessible.name: text
    }
}

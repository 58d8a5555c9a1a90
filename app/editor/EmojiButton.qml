import QtQuick
import Palindorvex.Core
import Palindorvex.Editor

ToolbarButton {
    id: root

    required property RichTextField field

    objectName: "editorEmoji"
    Accessible.name: "ایموجی"
    onClicked: popup.opened ? popup.close() : popup.open()

    contentItem: Text {
        text: popup.visible ? "✕" : "😊"
        font: Theme.font(popup.visible ? 14 : 18)
        color: popup.visible ? Theme.alpha(Theme.onSurface, 160) : Theme.onSurface
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
    }

    EmojiPopup {
        id: popup
        x: parent.width - width
        y: -height - 6
        onClosed: root.field.forceActiveFocus()
        onPicked: emoji => root.field.controller.insertAtCursor(emoji)
    }
}

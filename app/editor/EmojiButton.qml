import QtQuick
import Palindorvex.Core
import Palindorvex.Editor

ToolbarButton {
    id: root

    required property RichTextField field
    property EmojiPopup popup
    readonly property bool open: popup?.visible ?? false

    objectName: "editorEmoji"
    Accessible.name: "ایموجی"
    onClicked: {
        // Letters go on into the text while the popup is open. Only somebody who has pressed this button by
        // keyboard wants to choose an emoji with the arrows.
        if (!visualFocus)
            field.forceActiveFocus();
        popup = contents.createObject(root, { focus: visualFocus });
    }

    contentItem: Text {
        text: root.open ? "✕" : "😊"
        font: Theme.font(root.open ? 14 : 18)
        color: root.open ? Theme.alpha(Theme.onSurface, 160) : Theme.onSurface
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
    }

    Component {
        id: contents
        EmojiPopup {
            x: parent.width - width
            y: -height - 6
            onPicked: emoji => root.field.controller.insertAtCursor(emoji)
            onAboutToHide: root.field.forceActiveFocus()
        }
    }
}

import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// A popup in which one emoji is chosen; then it closes. A press outside closes it too, and does nothing else.
// Whoever writes can go on while it is open.
Popup {
    id: root

    signal picked(string emoji)

    title: App.text("ایموجی", "Emoji")
    width: 320
    height: 300
    padding: 1
    modal: true
    visible: true
    onPicked: close()
    onClosed: destroy()
    T.Overlay.modal: Item { }

    background: Rectangle {
        radius: 14
        color: Theme.surface
        border.color: Theme.outline

        SoftShadow {
            anchors.fill: parent
            z: -1
            blur: 20
            offset: 6
            color: Theme.alpha("black", 40)
        }
    }
    contentItem: AppEmojiPicker {
        objectName: "emojiPicker"
        focus: true
        radius: 13
        onPicked: emoji => root.picked(emoji)
    }
}

import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// One emoji, and it closes. So does a press outside, which does nothing else.
Popup {
    id: root

    signal picked(string emoji)

    onPicked: close()

    width: 320
    height: 300
    padding: 1
    modal: true
    focus: true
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
        radius: 13
        focus: true
        onPicked: emoji => root.picked(emoji)
    }
}

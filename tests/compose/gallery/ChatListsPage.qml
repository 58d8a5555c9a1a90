import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Message

// The cards by which the chats of a room are chosen.
Flickable {
    id: root

    required property ChatSelection selection

    contentHeight: cards.height + 32
    ScrollBar.vertical: ScrollBar { }

    Column {
        id: cards
        x: 16
        y: 16
        width: Math.min(720, parent.width - 32)
        spacing: 12

        Repeater {
            model: ["telegram", "instagram", "bale", "eitaa", "gap"]

            PlatformChatCheckbox {
                required property string modelData

                width: parent.width
                selection: root.selection
                messenger: modelData
            }
        }
    }
}

import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Editor

// A popup over the cell of an emoji, with the emoji in its own colour and in the five skin tones.
Popup {
    id: root

    required property EmojiModel model
    // The cell over which the popup is shown. Setting it opens the popup.
    property Item cell

    signal picked(string emoji)

    title: App.text("رنگ پوست", "Skin tone")
    parent: cell
    x: cell ? (cell.width - width) / 2 : 0
    y: -height
    padding: 4
    focus: true
    onCellChanged: if (cell) open()
    onClosed: cell = null
    onPicked: close()

    // The popup only fades in. If it also grew, Qt would keep it a little beyond the window's edge.
    enter: Transition {
        NumberAnimation { property: "opacity"; from: 0; to: 1; duration: Theme.duration(150) }
    }

    contentItem: Row {
        Repeater {
            model: root.cell?.tones ?? []

            T.AbstractButton {
                id: tone

                required property string modelData
                required property int index

                objectName: "skinTone-" + index
                implicitWidth: 40
                implicitHeight: 40
                Accessible.name: modelData
                onClicked: root.picked(modelData)

                contentItem: Item {
                    EmojiImage {
                        anchors.centerIn: parent
                        model: root.model
                        emoji: tone.modelData
                    }
                }
                background: Ink {
                    control: tone
                    radius: 8
                    color: Theme.primary
                }
            }
        }
    }
}

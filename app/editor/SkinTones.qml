import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Editor

// The emoji in its own colour and in the five skin tones, over its cell.
Popup {
    id: root

    required property EmojiModel model
    // Shown over it while there is one.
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

    // Qt keeps a popup that comes in smaller a little beyond the window's edge.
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

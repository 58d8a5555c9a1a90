import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.ImageEditor

TileRow {
    id: root

    required property ImageEditing editing

    verticalPadding: 10
    spacing: 8

    Repeater {
        model: root.editing.tool === ImageEditing.Filter ? root.editing.filters : []

        T.AbstractButton {
            id: tile

            required property string modelData
            required property int index

            implicitWidth: 78
            implicitHeight: 104
            text: modelData
            checked: root.editing.filter === index
            onClicked: root.editing.filter = index

            contentItem: Item {
                PictureItem {
                    x: 3
                    y: 3
                    width: 72
                    height: 72
                    image: root.editing.filterSample(tile.index)
                }
                Text {
                    y: 82
                    width: parent.width
                    text: tile.text
                    font: Theme.font(12, tile.checked ? 700 : 500)
                    color: tile.checked ? EditorColors.accent : EditorColors.quietInk
                    horizontalAlignment: Text.AlignHCenter
                    elide: Text.ElideRight
                }
            }
            background: Item {
                Rectangle {
                    width: 78
                    height: 78
                    radius: 4
                    color: "transparent"
                    border.width: 2
                    border.color: tile.checked ? EditorColors.accent : "transparent"

                    Ink {
                        anchors.fill: parent
                        control: tile
                        color: EditorColors.ink
                        radius: 4
                    }
                }
            }
        }
    }
}

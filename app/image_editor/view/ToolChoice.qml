import QtQuick
import Palindorvex.ImageEditor

TileRow {
    id: root

    required property ImageEditing editing

    verticalPadding: 8

    Repeater {
        model: EditorTools.all.slice(1)

        ToolTile {
            required property var modelData
            required property int index

            // With narrower tiles, all tools fit into a narrow window.
            minimumWidth: root.width < 520 ? 56 : 84
            icon.name: modelData.icon
            text: modelData.text
            onClicked: root.editing.openTool(index + 1)
        }
    }
}

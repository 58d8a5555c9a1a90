import QtQuick
import Palindorvex.Core
import Palindorvex.ImageEditor

// The frame around the selected layer. Buttons at its corners remove the layer, change its text, and turn and
// scale it.
Item {
    id: root

    required property Canvas canvas

    x: canvas.selectionCenter.x - width / 2
    y: canvas.selectionCenter.y - height / 2
    width: Math.max(56, canvas.selectionSize.width + 16)
    height: Math.max(56, canvas.selectionSize.height + 16)
    rotation: canvas.selectionAngle

    Rectangle {
        anchors.fill: parent
        color: "transparent"
        radius: 4
        border.width: 1.5
        border.color: EditorColors.accent
    }
    Corner {
        objectName: "removeLayer"
        x: -width / 2
        y: -height / 2
        icon.name: "close_rounded"
        text: "حذف"
        onClicked: root.canvas.removeSelection()
    }
    Corner {
        objectName: "editLayer"
        visible: root.canvas.isWritingSelected
        x: root.width - width / 2
        y: -height / 2
        icon.name: "edit_rounded"
        text: "ویرایش"
        onClicked: root.canvas.rewriteSelection()
    }
    Corner {
        id: pull
        objectName: "pullLayer"
        x: root.width - width / 2
        y: root.height - height / 2
        icon.name: "open_in_full_rounded"
        text: "چرخش و اندازه"

        MouseArea {
            anchors.fill: parent
            cursorShape: Qt.SizeFDiagCursor
            preventStealing: true
            onPressed: mouse => root.canvas.grabSelection(mapToItem(root.canvas, mouse.x, mouse.y))
            onPositionChanged: mouse => root.canvas.pullSelection(mapToItem(root.canvas, mouse.x, mouse.y))
            onReleased: root.canvas.dropSelection()
        }
    }

    component Corner: EditorButton {
        implicitWidth: 30
        implicitHeight: 30
        iconSize: 16
        rotation: -root.rotation

        Rectangle {
            z: -1
            anchors { fill: parent; margins: 2 }
            radius: 13
            color: EditorColors.raised
            border.width: 1
            border.color: EditorColors.accent
        }
    }
}

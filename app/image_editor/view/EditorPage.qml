import QtQuick
import Palindorvex.Core
import Palindorvex.ImageEditor

// The whole image editor: the bar at the top, the picture, and the tools under it. Its texts are Persian in
// both languages.
FocusScope {
    id: root

    required property ImageEditing editing

    readonly property bool isReady: editing.phase === ImageEditing.Editing
    readonly property bool hasTool: editing.tool !== ImageEditing.NoTool

    function finishTool() {
        editing.tool === ImageEditing.Text ? writingField.finish() : editing.finishTool();
    }

    LayoutMirroring.enabled: true
    LayoutMirroring.childrenInherit: true

    Rectangle {
        anchors.fill: parent
        color: EditorColors.ground
    }

    Canvas {
        id: canvas
        objectName: "canvas"
        anchors { left: parent.left; right: parent.right; top: bar.bottom; bottom: panel.top }
        editing: root.editing
        brush: brush
        visible: root.isReady

        Brush {
            id: brush
        }
        SelectionFrame {
            canvas: canvas
            visible: canvas.hasSelection && !root.hasTool
        }
        CropFrame {
            id: cropFrame
            objectName: "cropFrame"
            anchors.fill: parent
            canvas: canvas
            editing: root.editing
            visible: root.editing.tool === ImageEditing.Crop
            onVisibleChanged: if (visible) ratio = 0
        }
    }
    WritingField {
        id: writingField
        anchors.fill: canvas
        canvas: canvas
        visible: root.editing.tool === ImageEditing.Text
        enabled: !root.editing.isAsking
    }

    EditorBar {
        id: bar
        width: parent.width
        editing: root.editing
        onFinished: root.hasTool ? root.finishTool() : root.editing.finish()
    }

    Rectangle {
        id: panel

        // The panels stand in the order of ImageEditing.Tool.
        readonly property Item content: tools.children[root.editing.tool]

        anchors.bottom: parent.bottom
        width: parent.width
        height: content.implicitHeight
        color: EditorColors.bar
        visible: root.isReady
        clip: true

        Behavior on height {
            NumberAnimation {
                duration: Theme.duration(250)
                easing.type: Easing.OutCubic
            }
        }

        Item {
            id: tools
            anchors.fill: parent

            ToolChoice {
                width: parent.width
                visible: panel.content === this
                editing: root.editing
            }
            PaintPanel {
                width: parent.width
                visible: panel.content === this
                brush: brush
            }
            WritingPanel {
                width: parent.width
                visible: panel.content === this
                writing: writingField.writing
            }
            CropPanel {
                width: parent.width
                visible: panel.content === this
                frame: cropFrame
            }
            TunePanel {
                width: parent.width
                visible: panel.content === this
                editing: root.editing
            }
            FilterPanel {
                width: parent.width
                visible: panel.content === this
                editing: root.editing
            }
            BlurPanel {
                width: parent.width
                visible: panel.content === this
                editing: root.editing
            }
        }
    }

    WaitScene {
        anchors.fill: parent
        phase: root.editing.phase
        onDismissed: root.editing.leave()
    }
    CloseQuestion {
        anchors.fill: parent
        visible: root.editing.isAsking
        editing: root.editing
        onClosed: root.editing.discard()
        onKept: root.editing.keepEditing()
    }

    Keys.onEscapePressed: root.editing.isAsking ? root.editing.keepEditing() : root.editing.leave()
    Keys.onDeletePressed: if (!root.editing.isAsking) canvas.removeSelection()
    Shortcut {
        sequences: [StandardKey.Undo]
        enabled: root.editing.canUndo && !root.editing.isAsking
        onActivated: root.editing.undo()
    }
    Shortcut {
        sequences: ["Ctrl+Shift+Z", "Ctrl+Y"]
        enabled: root.editing.canRedo && !root.editing.isAsking
        onActivated: root.editing.redo()
    }
}

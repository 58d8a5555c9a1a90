import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.ImageEditor

// The bar at the top of the editor. While a tool is open, it leaves and confirms that tool.
Rectangle {
    id: root

    required property ImageEditing editing

    readonly property bool hasTool: editing.tool !== ImageEditing.NoTool

    signal finished

    height: 60
    color: EditorColors.bar

    T.AbstractButton {
        id: cancel
        objectName: "editorCancel"
        visible: !root.hasTool
        anchors.left: parent.left
        width: 76
        height: parent.height
        text: "انصراف"
        onClicked: root.editing.leave()
        contentItem: Text {
            text: cancel.text
            font: Theme.font(14, 700)
            color: EditorColors.quietInk
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
        }
        background: Item {
            Ink {
                anchors { fill: parent; margins: 9 }
                control: cancel
                color: EditorColors.quietInk
                radius: 8
                ringDistance: -2
            }
        }
    }
    EditorButton {
        objectName: "toolBack"
        visible: root.hasTool
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        icon.name: "arrow_back_rounded"
        text: "بازگشت"
        onClicked: root.editing.leave()
    }

    Label {
        objectName: "editorTitle"
        // The title stands in the middle of the bar, or of the room that the buttons leave.
        anchors {
            left: parent.left
            leftMargin: root.width - 2 * actions.end >= implicitWidth ? actions.end : cancel.width
            right: parent.right
            rightMargin: actions.end
            verticalCenter: parent.verticalCenter
        }
        visible: root.width >= 340
        horizontalAlignment: Text.AlignHCenter
        elide: Text.ElideRight
        text: EditorTools.all[root.editing.tool].text
        font: Theme.font(15, 800)
        color: EditorColors.ink
        Accessible.role: Accessible.Heading
    }

    Row {
        id: actions

        readonly property real end: width + 16

        anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
        spacing: 2

        EditorButton {
            objectName: "editorUndo"
            anchors.verticalCenter: parent.verticalCenter
            enabled: root.editing.canUndo
            icon.name: "undo_rounded"
            text: "واگرد"
            onClicked: root.editing.undo()
        }
        EditorButton {
            objectName: "editorRedo"
            anchors.verticalCenter: parent.verticalCenter
            enabled: root.editing.canRedo
            icon.name: "redo_rounded"
            text: "ازنو"
            onClicked: root.editing.redo()
        }
        T.AbstractButton {
            id: done
            objectName: "editorDone"
            enabled: root.editing.phase === ImageEditing.Editing
            anchors.verticalCenter: parent.verticalCenter
            implicitWidth: doneText.implicitWidth + 32
            implicitHeight: 40
            text: "تأیید"
            onClicked: root.finished()
            contentItem: Text {
                id: doneText
                text: done.text
                font: Theme.font(14, 700)
                color: "white"
                horizontalAlignment: Text.AlignHCenter
                verticalAlignment: Text.AlignVCenter
            }
            background: GradientBox {
                radius: 12
                opacity: done.enabled ? 1 : 0.5
                from: root.hasTool ? EditorColors.outline : Theme.brand
                to: root.hasTool ? EditorColors.outline : "#339EEB"

                Ink {
                    anchors.fill: parent
                    control: done
                    color: "white"
                    radius: 12
                }
            }
        }
    }
}

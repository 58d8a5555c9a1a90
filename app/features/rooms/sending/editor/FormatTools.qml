import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Editor
import Palindorvex.Rooms

// The buttons for all formats of a text in one row, which scrolls to the side where there is no room for it.
Item {
    id: root

    required property RichTextField field
    readonly property RichTextController editor: field.controller
    readonly property var style: editor.selectionStyle

    implicitHeight: 42

    Flickable {
        id: row
        anchors.fill: parent
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        flickableDirection: Flickable.HorizontalFlick
        contentWidth: Math.max(width, tools.width + 24)

        Row {
            id: tools
            anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
            spacing: 4

            FormatButton {
                objectName: "tool-undo"
                enabled: root.editor.canUndo
                icon.name: "undo_rounded"
                text: App.text("برگرداندن", "Undo")
                onClicked: root.editor.undo()
            }
            FormatButton {
                objectName: "tool-redo"
                enabled: root.editor.canRedo
                icon.name: "redo_rounded"
                text: App.text("دوباره", "Redo")
                onClicked: root.editor.redo()
            }
            Tool {
                attribute: "bold"
                icon.name: "format_bold_rounded"
                text: App.text("درشت", "Bold")
            }
            Tool {
                attribute: "italic"
                icon.name: "format_italic_rounded"
                text: App.text("کج", "Italic")
            }
            Tool {
                attribute: "strike"
                icon.name: "strikethrough_s_rounded"
                text: App.text("خط‌خورده", "Struck through")
            }
            FormatButton {
                objectName: "tool-clear"
                icon.name: "format_clear_rounded"
                text: App.text("پاک‌کردن قالب", "Clear formatting")
                onClicked: ["bold", "italic", "strike"].forEach(name => root.editor.formatSelection(name, false))
            }
            Gap { }
            Tool {
                attribute: "list"
                value: "ordered"
                icon.name: "format_list_numbered_rounded"
                text: App.text("لیست شماره‌دار", "Numbered list")
            }
            Tool {
                attribute: "list"
                value: "bullet"
                icon.name: "format_list_bulleted_rounded"
                text: App.text("لیست نشانه‌دار", "Bulleted list")
            }
            Gap { }
            FormatButton {
                objectName: "tool-link"
                isActive: !!root.style.link
                icon.name: "link_rounded"
                text: App.text("پیوند", "Link")
                onClicked: link.createObject(root).open()
            }
        }
    }
    Fade {
        anchors.left: parent.left
        visible: root.LayoutMirroring.enabled ? !row.atXEnd : !row.atXBeginning
        isMirrored: !root.LayoutMirroring.enabled
    }
    Fade {
        anchors.right: parent.right
        visible: root.LayoutMirroring.enabled ? !row.atXBeginning : !row.atXEnd
        isMirrored: root.LayoutMirroring.enabled
    }
    Component {
        id: link
        LinkDialog {
            controller: root.editor
            onClosed: root.field.forceActiveFocus()
        }
    }

    component Tool: FormatButton {
        required property string attribute
        property var value: true

        objectName: "tool-" + (value === true ? attribute : value)
        isActive: root.style[attribute] === value
        onClicked: root.field.format(attribute, isActive ? false : value)
    }
    component Gap: Item {
        width: 9
        height: 34

        Divider {
            anchors.centerIn: parent
            height: 20
            vertical: true
        }
    }
    // Fades the row out at an edge beyond which there are more buttons.
    component Fade: Rectangle {
        property bool isMirrored

        width: 32
        height: parent.height
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: isMirrored ? 0 : 1; color: Theme.surfaceContainerHighest }
            GradientStop { position: isMirrored ? 1
                : 0; color: Theme.alpha(Theme.surfaceContainerHighest, 0) }
        }
    }
}

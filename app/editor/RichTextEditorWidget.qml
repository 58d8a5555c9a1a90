import QtQuick
import Palindorvex.Core
import Palindorvex.Editor

// The editor of every message text: the writing area with its toolbar and the length so far. The text
// belongs to the caller's controller.
FocusScope {
    id: root

    required property RichTextController controller
    property string hint
    // The height of the writing area. When maxHeight is greater, the area grows up to that with its text.
    property real editorHeight: 170
    property real maxHeight: 0
    required property int maxLength
    // Whether text beyond maxLength is cut off. Otherwise the owner tells the user that the text is too long.
    property bool cutsOff: true
    // Shows the chip that hands the text over to be rewritten.
    property bool refinable

    signal refine()

    implicitWidth: 320
    implicitHeight: field.height + toolbar.height

    RichTextField {
        id: field
        width: parent.width
        height: implicitHeight
        focus: true
        controller: root.controller
        placeholder: root.hint
        maximumLength: root.cutsOff ? root.maxLength : 0
        minimumHeight: root.editorHeight
        maximumHeight: Math.max(root.editorHeight, root.maxHeight)
    }
    EditorToolbar {
        id: toolbar
        anchors.top: field.bottom
        width: parent.width
        field: field
        maxLength: root.maxLength
        refinable: root.refinable
        onRefine: root.refine()
    }
    Rectangle {
        anchors.fill: parent
        radius: 12
        color: "transparent"
        border.width: field.activeFocus ? 1.5 : 1
        border.color: field.activeFocus ? Theme.focus : Theme.outline
    }
}

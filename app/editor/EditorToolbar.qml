import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Editor

// The buttons for formats, and the length of the text: in one row where there is room for it, else in two. It
// runs from left to right in every language.
Item {
    id: root

    required property RichTextField field
    required property int maxLength
    property bool refinable

    readonly property bool wide: width >= 540
    readonly property color ground: Theme.surfaceContainerHighest

    signal refine()

    implicitHeight: wide ? 44 : 77
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    // The bar is round only at its lower corners, like the frame around the editor.
    Rectangle {
        anchors.fill: parent
        radius: 12
        color: root.ground
    }
    Rectangle {
        width: parent.width
        height: parent.height - 12
        color: root.ground
    }
    Divider {
        width: parent.width
    }

    Flickable {
        anchors.fill: parent
        anchors.margins: 1
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        contentWidth: root.wide ? Math.max(width, formats.x + formats.width + 12) : width

        Item {
            id: about
            x: 12
            y: root.wide ? 0 : 41
            width: root.wide ? length.x + length.width : root.width - 24
            height: root.wide ? 42 : 34

            RefineChip {
                id: chip
                visible: root.refinable
                anchors.verticalCenter: parent.verticalCenter
                onClicked: root.refine()
            }
            Label {
                id: length
                objectName: "editorCounter"
                x: !root.wide ? about.width - width : chip.visible ? chip.width + 8 : 0
                anchors.verticalCenter: parent.verticalCenter
                text: counter.text
                font: Theme.font(11, 600)
                color: counter.overfull ? Theme.error : counter.nearlyFull ? Theme.readable(Theme.warning) : Theme.onSurfaceVariant
            }
        }
        Divider {
            visible: !root.wide
            y: 40
            width: parent.width
            color: Theme.alpha(Theme.outline, 80)
        }
        Row {
            id: formats

            // The width of all buttons and dividers. In the narrow layout they are spread over the whole row.
            readonly property real controls: 8 * 30 + 2 * 9
            x: root.wide ? about.x + about.width + 8 : spacing
            y: root.wide ? 6 : 5
            spacing: root.wide ? 4 : Math.max(0, (root.width - controls) / 11)

            ToolbarDivider {
                visible: root.wide
            }
            LetterBtn {
                objectName: "editorBold"
                letter: "B"
                bold: true
                text: "برجسته"
                onClicked: root.field.format("bold", true)
            }
            LetterBtn {
                objectName: "editorItalic"
                letter: "I"
                italic: true
                text: "کج"
                onClicked: root.field.format("italic", true)
            }
            LetterBtn {
                objectName: "editorUnderline"
                letter: "U"
                underlined: true
                text: "زیرخط"
                onClicked: root.field.format("underline", true)
            }
            LetterBtn {
                objectName: "editorStrike"
                letter: "S"
                struck: true
                text: "خط خورده"
                onClicked: root.field.format("strike", true)
            }
            ToolbarDivider { }
            IconBtn {
                objectName: "editorBulletList"
                glyph: "format_list_bulleted_rounded"
                text: "لیست نشانه‌دار"
                onClicked: root.field.format("list", "bullet")
            }
            IconBtn {
                objectName: "editorNumberedList"
                glyph: "format_list_numbered_rounded"
                text: "لیست شماره‌دار"
                onClicked: root.field.format("list", "ordered")
            }
            ToolbarDivider { }
            IconBtn {
                objectName: "editorLink"
                glyph: "link_rounded"
                text: "درج لینک"
                onClicked: linkDialog.createObject(root).open()
            }
            ToolbarDivider {
                visible: root.wide
            }
            EmojiButton {
                field: root.field
            }
        }
    }

    LengthCounter {
        id: counter
        controller: root.field.controller
        maximum: root.maxLength
    }
    Component {
        id: linkDialog
        LinkDialog {
            controller: root.field.controller
            onClosed: root.field.forceActiveFocus()
        }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Editor
import Palindorvex.PlatformKit

// One replacement: the text to find, the text that takes its place, and a preview of both.
Card {
    id: root

    required property ReplacementEntry row
    // The place of the replacement in the list, from 0.
    required property int place

    signal removing

    function takeKeyboard() { from.forceActiveFocus(); }

    Column {
        width: parent.width
        spacing: 12

        Item {
            width: parent.width
            height: 40

            StepBadge {
                id: badge
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                number: root.place + 1
            }
            Label {
                anchors { left: badge.right; leftMargin: 10; right: remove.left }
                anchors.verticalCenter: parent.verticalCenter
                text: App.text("جایگزینی %1", "Replacement %1").arg(App.digits(root.place + 1))
                font: Theme.font(14, 700)
                elide: Text.ElideRight
                Accessible.role: Accessible.Heading
            }
            ToolButton {
                id: remove
                objectName: "remove-" + root.place
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                icon.name: "delete_outline_rounded"
                accent: Theme.error
                text: App.text("حذف این جایگزینی", "Remove this replacement")
                onClicked: root.removing()
            }
        }
        TextArea {
            id: from
            objectName: "from-" + root.place
            width: parent.width
            focus: true
            implicitHeight: contentHeight + topPadding + bottomPadding
            label: root.row.isPattern ? App.text("الگوی جستجو", "Search pattern") : App.text("متن فعلی در پیام", "Text to replace")
            placeholderText: root.row.isPattern ? "مثلا: " + App.leftToRight("@(\\w+)") : "مثلا: @old_channel"
            error: root.row.regexError
            font: root.row.isPattern ? CodeText.font : Theme.bodyMedium
            // A pattern begins at the left, which the mirrored window calls right.
            horizontalAlignment: root.row.isPattern ? TextEdit.AlignRight : TextEdit.AlignLeft

            ExactText {
                document: from.textDocument
                text: root.row.from
                onEdited: root.row.from = text
            }
        }
        Row {
            anchors.left: parent.left
            spacing: 6

            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "arrow_downward_rounded"
                size: 16
                color: Theme.onSurfaceVariant
            }
            Label {
                text: App.text("متن جدید به جای آن", "Replace with this text")
                font: Theme.font(12, 600)
                color: Theme.onSurfaceVariant
            }
        }
        RichTextEditorWidget {
            objectName: "to-" + root.place
            width: parent.width
            controller: root.row.to.controller
            maxLength: root.row.to.maximumLength
            editorHeight: 100
            hint: App.text("متن جدید را بنویسید. برای حذف متن قبلی، این قسمت را خالی بگذارید.",
                           "Enter the new text. Leave empty to remove the old text.")
        }
        MessageBubblePreview {
            width: parent.width
            visible: root.row.removed

            Label {
                width: parent.width
                text: root.row.removed
                isWritten: true
                font.family: Theme.bodyMedium.family
                font.pixelSize: Theme.bodyMedium.pixelSize
                font.strikeout: true
                color: Theme.alpha(Theme.error, 170)
                // A Latin text begins at the left, which the mirrored window calls right.
                horizontalAlignment: root.row.isLeftToRight && !root.row.isPattern ? Text.AlignRight : Text.AlignLeft
                wrapMode: Text.Wrap
            }
            MarkdownPreview {
                width: parent.width
                visible: html
                html: root.row.inserted
            }
            Label {
                width: parent.width
                visible: !root.row.inserted
                text: "(حذف می‌شود)"
                color: Theme.onSurfaceVariant
            }
        }
        ExtrasOptions {
            width: parent.width
            title: App.text("روش پیدا کردن متن", "Search options")
            isMarked: root.row.hasAdvanced

            Column {
                spacing: 16

                ExtrasChoiceGroup {
                    width: parent.width
                    options: root.row.matches
                    chosen: root.row.match
                    onPicked: key => root.row.match = key
                }
                CheckBox {
                    width: parent.width
                    text: "حروف بزرگ و کوچک انگلیسی یکسان باشد (A\u00A0=\u00A0a)"
                    checked: !root.row.caseSensitive
                    onToggled: root.row.caseSensitive = !checked
                }
                PatternHelp {
                    width: parent.width
                    visible: root.row.isPattern
                }
                VariableChips {
                    width: parent.width
                    text: root.row.to
                }
            }
        }
    }
}

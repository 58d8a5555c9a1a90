import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Editor
import Palindorvex.News

Item {
    id: root

    required property RichTextField field
    required property NewsTemplateController controller
    required property int maxLength

    implicitHeight: tools.height + 10

    // The toolbar's ground has round corners below, like the frame around the editor.
    Rectangle {
        anchors.fill: parent
        radius: 12
        color: Theme.surfaceContainerHighest
    }
    Rectangle {
        width: parent.width
        height: parent.height - 12
        color: Theme.surfaceContainerHighest
    }
    Divider {
        width: parent.width
    }

    Flow {
        id: tools
        anchors {
            left: parent.left
            right: parent.right
            top: parent.top
            leftMargin: 8
            rightMargin: 8
            topMargin: 5
        }
        spacing: 2

        TemplatePartsButton {
            field: root.field
            controller: root.controller
        }
        ToolbarDivider {
            height: 34
        }
        Repeater {
            model: [
                { letter: "B", mark: "**", format: "bold", name: App.text("پررنگ", "Bold") },
                { letter: "I", mark: "__", format: "italic", name: App.text("کج", "Italic") },
                { letter: "U", mark: "--", format: "underline", name: App.text("زیرخط‌دار", "Underline") },
                { letter: "S", mark: "~~", format: "strike", name: App.text("خط‌خورده", "Strikethrough") }
            ]

            LetterBtn {
                required property var modelData

                objectName: "format-" + modelData.mark
                width: 34
                height: 34
                text: modelData.name
                letter: modelData.letter
                bold: letter === "B"
                italic: letter === "I"
                underlined: letter === "U"
                struck: letter === "S"
                onClicked: root.field.format(modelData.format, true)
            }
        }
        IconBtn {
            objectName: "format-##"
            width: 34
            height: 34
            glyph: "format_quote_rounded"
            text: App.text("نقل‌قول", "Quote")
            onClicked: root.field.format("quote", true)
        }
        IconBtn {
            objectName: "format-||"
            width: 34
            height: 34
            glyph: "visibility_off_outlined"
            text: App.text("پنهان (اسپویلر)", "Hidden (spoiler)")
            onClicked: root.field.format("hidden", true)
        }
        ToolbarDivider {
            height: 34
        }
        IconBtn {
            objectName: "news-link"
            width: 34
            height: 34
            glyph: "link_rounded"
            text: App.text("درج لینک", "Insert link")
            onClicked: linkDialog.open()
        }
        TemplateEmojiButton {
            field: root.field
        }
        Label {
            objectName: "news-template-counter"
            height: 34
            leftPadding: 8
            rightPadding: 8
            text: App.leftToRight(App.digits(counter.text))
            font: Theme.font(11, 600)
            color: counter.overfull ? Theme.error : counter.nearlyFull ? Theme.readable(Theme.warning) : Theme.onSurfaceVariant
            verticalAlignment: Text.AlignVCenter
        }
    }

    LengthCounter {
        id: counter
        controller: root.controller
        maximum: root.maxLength
    }
    OnDemand {
        id: linkDialog

        TemplateLinkDialog {
            controller: root.controller
            onClosed: root.field.forceActiveFocus()
        }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Editor
import Palindorvex.PlatformKit

// Where a chat's signature is written, with a preview of a message that has it.
Flickable {
    id: root

    required property SignatureForm signature

    contentHeight: column.height + 16
    clip: true
    boundsBehavior: Flickable.StopAtBounds
    // The scroll bar stands beside the content, in the padding of the sheet.
    ScrollBar.vertical: ScrollBar {
        parent: root.parent
        x: mirrored ? -width - 4 : root.width + 4
        height: root.height
    }

    Column {
        id: column
        width: parent.width
        spacing: 14

        Label {
            width: parent.width
            text: App.text("نام، لینک یا متن دلخواهتان به پیام‌های ارسالی اضافه می‌شود. محل امضا و نوع پیام‌ها را می‌توانید از گزینه‌های پایین تغییر دهید.",
                           "Add your name, link or other text automatically to outgoing messages. Placement and message types can be changed below.")
            font: Theme.font(12)
            color: Theme.onSurfaceVariant
            lineHeight: 1.2
            wrapMode: Text.Wrap
        }
        RichTextEditorWidget {
            objectName: "signature"
            width: parent.width
            controller: root.signature.text.controller
            maxLength: root.signature.text.maximumLength
            editorHeight: 150
            hint: App.text("نام، لینک کانال یا متن امضای شما", "Your name, channel link or signature text")
        }
        MessageBubblePreview {
            width: parent.width

            MarkdownPreview {
                width: parent.width
                html: root.signature.preview.first
            }
            Item {
                width: parent.width
                height: 14
                visible: root.signature.preview.second && root.signature.preview.gap !== "newline"

                Divider {
                    anchors.verticalCenter: parent.verticalCenter
                    width: parent.width
                    visible: root.signature.preview.gap === "line"
                }
            }
            MarkdownPreview {
                width: parent.width
                visible: html
                html: root.signature.preview.second
            }
        }
        ExtrasOptions {
            width: parent.width
            title: App.text("محل امضا و نوع پیام‌ها", "Signature placement and message types")
            isMarked: root.signature.hasAdvanced

            Column {
                spacing: 16

                Repeater {
                    model: root.signature.choices

                    ExtrasChoiceGroup {
                        required property extrasChoices modelData

                        width: parent.width
                        options: modelData
                        chosen: root.signature.chosen[modelData.name]
                        onPicked: key => root.signature.choose(modelData.name, key)
                    }
                }
                Label {
                    width: parent.width
                    text: root.signature.scope
                    font: Theme.font(12)
                    color: Theme.onSurfaceVariant
                    wrapMode: Text.Wrap
                }
                VariableChips {
                    width: parent.width
                    text: root.signature.text
                }
            }
        }
    }
}

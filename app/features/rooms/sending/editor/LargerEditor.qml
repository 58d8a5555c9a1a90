import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Editor
import Palindorvex.Rooms

// A sheet with more room for a long message. It takes the text over from the composer, and
// gives it back when the user confirms it.
GuardedSheet {
    id: root

    required property RichTextController original

    readonly property RichTextController editor: larger.editor

    objectName: "larger-editor"
    title: App.text("نوشتن پیام", "Write a message")
    maximumWidth: 760
    leftPadding: 0
    rightPadding: 0
    topPadding: 0
    contentSpacing: 0
    isChanged: larger.isChanged
    isCovered: rewriting.made?.visible ?? false
    onAboutToShow: larger.start(original)
    onVisibleChanged: if (visible) field.forceActiveFocus()

    tools: ToolButton {
        objectName: "larger-clear"
        enabled: !root.editor.empty
        icon.name: "trash"
        text: App.text("پاک کردن متن", "Clear the text")
        onClicked: {
            root.editor.clear();
            field.forceActiveFocus();
        }
    }
    action: Row {
        id: answers
        width: parent.width
        spacing: 10

        Button {
            objectName: "larger-rewrite"
            width: answers.width - confirm.width - answers.spacing
            tonal: true
            enabled: !root.editor.empty
            icon.name: "sparkles"
            text: App.text("بازنویسی با هوش مصنوعی", "Rewrite with AI")
            Accessible.description: ToolTip.text
            ToolTip.text: App.text("متن شما را با هوش مصنوعی روان‌تر و مرتب‌تر بازنویسی می‌کند", "Makes your text smoother and tidier")
            ToolTip.visible: hovered
            ToolTip.delay: 500
            onClicked: if (larger.canBeRewritten()) rewriting.open()
        }
        Button {
            id: confirm
            objectName: "larger-confirm"
            width: Math.round((answers.width - answers.spacing) * 0.36)
            enabled: !root.editor.empty
            text: App.text("تایید", "Confirm")
            onClicked: {
                larger.confirm();
                root.close();
            }
        }
    }

    LargerText {
        id: larger
    }
    Divider {
        width: parent.width
    }
    FormatTools {
        width: parent.width
        field: field
    }
    Divider {
        width: parent.width
    }
    RichTextField {
        id: field
        objectName: "larger-text"
        width: parent.width
        height: Math.max(120, 0.78 * (root.parent?.height ?? 0) - root.around - 44)
        padding: 16
        font: ChatTokens.body.font
        lineHeight: 1.7
        placeholder: App.text("پیام خود را بنویسید…", "Write your message…")
        controller: root.editor
    }
    OnDemand {
        id: rewriting

        RefineSheet {
            editor: root.editor
        }
    }
}

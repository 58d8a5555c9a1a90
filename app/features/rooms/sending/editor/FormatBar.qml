import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// The formats for the selected words, in a bar above the composer's text.
Rectangle {
    id: root

    required property RichTextController editor
    readonly property var style: editor.selectionStyle

    signal done()

    implicitHeight: 42
    radius: 14
    color: Theme.surfaceContainerHighest

    Row {
        anchors { left: parent.left; leftMargin: 5; verticalCenter: parent.verticalCenter }
        spacing: 4

        Repeater {
            model: [{ attribute: "bold", icon: "format_bold_rounded", text: App.text("درشت", "Bold") },
                    { attribute: "italic", icon: "format_italic_rounded", text: App.text("کج", "Italic") },
                    { attribute: "strike", icon: "strikethrough_s_rounded", text: App.text("خط‌خورده", "Struck through") }]

            FormatButton {
                required property var modelData

                objectName: "format-" + modelData.attribute
                isActive: !!root.style[modelData.attribute]
                icon.name: modelData.icon
                text: modelData.text
                onClicked: root.editor.formatSelection(modelData.attribute, !isActive)
            }
        }
        FormatButton {
            objectName: "format-link"
            isActive: !!root.style.link
            icon.name: "link_rounded"
            text: App.text("پیوند", "Link")
            onClicked: link.open()
        }
    }
    FormatButton {
        objectName: "format-clear"
        anchors { right: parent.right; rightMargin: 5; verticalCenter: parent.verticalCenter }
        icon.name: "format_clear_rounded"
        text: App.text("پاک‌کردن قالب", "Clear formatting")
        onClicked: ["bold", "italic", "strike"].forEach(name => root.editor.formatSelection(name, false))
    }
    OnDemand {
        id: link

        AddLinkDialog {
            onChosen: address => root.editor.formatSelection("link", address)
            onClosed: root.done()
        }
    }
}

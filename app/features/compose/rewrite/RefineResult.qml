import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose

// The text that the service has rewritten, and how long it is.
Column {
    id: root

    required property Rewriting rewriting

    spacing: 12

    Row {
        anchors.left: parent.left
        spacing: 8

        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            icon: "checkCircle"
            color: Theme.success
        }
        Label {
            text: App.text("متن آماده شد", "Your text is ready")
            font: Theme.font(14, 700)
            color: Theme.readable(Theme.success)
        }
    }
    Rectangle {
        width: parent.width
        height: text.height + 28
        radius: 12
        color: Theme.surfaceContainerHigh
        border.color: Theme.outline

        MarkdownReader {
            id: text
            objectName: "refine-result"
            x: 14
            y: 14
            width: parent.width - 28
            markdown: root.rewriting.result
        }
    }
    Label {
        width: parent.width
        text: root.rewriting.resultLength
        font: Theme.bodySmall
        color: Theme.onSurfaceVariant
    }
}

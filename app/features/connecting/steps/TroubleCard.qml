import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Something that goes wrong, and what helps: TroubleCard { trouble: { title: …, text: … } }
Card {
    id: root

    // As chatTrouble; a command is to be copied.
    required property var trouble

    width: parent?.width ?? 0

    Column {
        width: parent.width
        spacing: 4

        Label {
            width: parent.width
            text: root.trouble.title
            font: Theme.font(14, 800)
            wrapMode: Text.Wrap
        }
        Label {
            width: parent.width
            text: root.trouble.text
            font: Theme.font(13)
            color: Theme.onSurfaceVariant
            lineHeight: 1.2
            wrapMode: Text.Wrap
        }
        GuideCopyField {
            width: parent.width
            visible: value
            label: App.text("کپی دستور", "Copy command")
            value: root.trouble.command ?? ""
        }
    }
}

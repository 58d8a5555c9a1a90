import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// A card that names a trouble and what helps: TroubleCard { trouble: { title: …, text: … } }
Card {
    id: root

    // A `chatTrouble`. Its command, if it has one, gets a button that copies it.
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

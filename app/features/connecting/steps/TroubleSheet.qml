import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// What usually helps on a page where chats are added.
//
//     TroubleSheet { troubles: [{ title: …, text: … }] }      // or chatTroubles, which may name a command
SheetShell {
    id: root

    required property var troubles

    maximumWidth: 640
    icon: "support_agent_rounded"
    title: App.text("مشکل دارید؟ راه حل های رایج", "Having trouble? Common fixes")

    Repeater {
        model: root.troubles

        Card {
            id: trouble

            required property var modelData

            width: parent?.width ?? 0

            Column {
                width: parent.width
                spacing: 4

                Label {
                    width: parent.width
                    text: trouble.modelData.title
                    font: Theme.font(14, 800)
                    wrapMode: Text.Wrap
                }
                Label {
                    width: parent.width
                    text: trouble.modelData.text
                    font: Theme.font(13)
                    color: Theme.onSurfaceVariant
                    lineHeight: 1.2
                    wrapMode: Text.Wrap
                }
                GuideCopyField {
                    width: parent.width
                    visible: value
                    label: App.text("کپی دستور", "Copy command")
                    value: trouble.modelData.command ?? ""
                }
            }
        }
    }
}

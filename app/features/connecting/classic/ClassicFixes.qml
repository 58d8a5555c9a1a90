import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// What usually helps when a chat does not arrive.
FoldedHelp {
    id: root

    required property ClassicChatAdding adding

    icon: "support_agent_rounded"
    title: App.text("مشکل دارید؟ راه حل های رایج", "Having trouble? Common fixes")

    Repeater {
        model: root.adding.fixes.length

        Card {
            id: card

            required property int index

            readonly property chatFix fix: root.adding.fixes[index]

            width: parent?.width ?? 0

            Column {
                width: parent.width
                spacing: 4

                Label {
                    width: parent.width
                    text: SetupTexts.display(card.fix.title)
                    font: Theme.font(13, 800)
                    wrapMode: Text.Wrap
                }
                PanelNote {
                    width: parent.width
                    text: SetupTexts.display(card.fix.text)
                }
                GuideCopyField {
                    width: parent.width
                    visible: value
                    label: App.text("کپی دستور", "Copy command")
                    value: card.fix.command
                }
            }
        }
    }
}

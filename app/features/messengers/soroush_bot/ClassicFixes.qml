import QtQuick
import Palindorvex.Core
import Palindorvex.Connecting
import Palindorvex.Messengers

// A folded list of what usually helps when a chat of one kind can't be added:
//
//     ClassicFixes { width: parent.width; messenger: "soroush"; kind: "group" }
FoldedHelp {
    id: root

    required property string messenger
    required property string kind

    icon: "support_agent_rounded"
    title: App.text("مشکل دارید؟ راه حل های رایج", "Having trouble? Common fixes")

    Repeater {
        model: ClassicGuide.troubles(root.messenger, root.kind)

        TroubleCard {
            required property chatTrouble modelData

            trouble: modelData
        }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Connecting

// A sheet with what often goes wrong while chats are added, and what helps.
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

        TroubleCard {
            required property var modelData

            trouble: modelData
        }
    }
}

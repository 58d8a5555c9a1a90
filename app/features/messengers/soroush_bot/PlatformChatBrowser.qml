import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Messengers

// A panel over a messenger's page in which chats are added. It stands in the middle of a wide window, and rises
// from the bottom of a narrow one. Its content fills it and scrolls by itself.
//
//     OnDemand { id: adding
//         PlatformChatBrowser {
//             messenger: "telegram"
//             title: App.text("افزودن چت", "Add Chat")
//             subtitle: …
//             ChatPicker { anchors.fill: parent }
//         }
//     }
Sheet {
    id: root

    required property string messenger
    property string subtitle
    default property alias panel: place.data

    maximumWidth: atBottom ? 720 : 680
    height: Math.min(atBottom ? available : 760, available)
    padding: 0
    topPadding: 0
    bottomPadding: 0

    header: PlatformChatBrowserHeader {
        messenger: root.messenger
        title: root.title
        subtitle: root.subtitle
        onClosed: root.close()
    }
    contentItem: Item {
        id: place
        clip: true
    }
}

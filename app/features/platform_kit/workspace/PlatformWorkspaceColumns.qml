import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit

// The columns of a messenger's page: the account with the file limits below it, and the chats beside them. In a
// narrow window, all stand one below the other.
//
//     PlatformWorkspaceColumns {
//         width: parent.width
//         messenger: "telegram"
//         side: AccountPanel { … }
//         main: ChatsPanel { … }
//     }
Item {
    id: root

    // The messenger whose file limits are shown; empty for no limits.
    property string messenger
    required property Component side
    required property Component main
    property Component limits: messenger ? fileLimits : null

    readonly property bool isWide: width >= 880 * Math.min(1.5, Math.max(1, Theme.textScale))
    readonly property real sideWidth: isWide ? 310 : width

    implicitHeight: Math.max(limitsPanel.y + limitsPanel.height, mainPanel.y + mainPanel.height)

    Loader {
        id: sidePanel
        anchors.left: parent.left
        width: root.sideWidth
        sourceComponent: root.side
    }
    Loader {
        id: mainPanel
        anchors.right: parent.right
        y: root.isWide ? 0 : sidePanel.height + 20
        width: root.isWide ? root.width - root.sideWidth - 24 : root.width
        sourceComponent: root.main
    }
    Loader {
        id: limitsPanel
        anchors.left: parent.left
        y: root.isWide ? sidePanel.height : mainPanel.y + mainPanel.height
        width: root.sideWidth
        sourceComponent: root.limits
    }
    Component {
        id: fileLimits

        PlatformFileLimitsCard {
            messenger: root.messenger
        }
    }
}

import QtQuick
import Palindorvex.Core
import Palindorvex.Home

// The card of AutoSend, with its rules, or with an invitation to make the first one.
FeedCard {
    id: root

    required property autoSendRow row

    padding: 0

    Loader {
        width: root.width
        sourceComponent: root.row.isConfigured ? rules : invitation
    }
    Component {
        id: rules
        AutoSendRules { row: root.row }
    }
    Component {
        id: invitation
        AutoSendInvitation { target: root.row.target }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// Finds a chat by its name, link or number, and adds it at once. If it can't be added, the reason is shown.
Column {
    id: root

    required property ChatAdding adding
    property bool isBale

    spacing: 12

    PlatformSurface {
        width: parent.width

        Column {
            width: parent.width
            spacing: 12

            Label {
                width: parent.width
                text: App.text("لینک یا آیدی", "Link or ID")
                font: Theme.font(14, 800)
            }
            ChatIdentifierField {
                width: parent.width
                adding: root.adding
                label: root.adding.words.identifier
                placeholderText: root.adding.words.identifierExample
                onAccepted: root.adding.lookUp()
            }
            StepLead {
                width: parent.width
                text: root.adding.words.linkPlace
            }
            BaleWebHelp {
                width: parent.width
                visible: root.isBale
            }
            Button {
                objectName: "look-up-chat"
                width: parent.width
                height: 50
                tonal: !root.adding.identifier.trim()
                enabled: !root.adding.isBusy || busy
                busy: root.adding.busy.includes("lookUp")
                icon.name: "add_link_rounded"
                text: App.text("بررسی و افزودن", "Check and add")
                onClicked: root.adding.lookUp()

                // A low window doesn't show the button until there is an address to press it for.
                IntoSight { visible: root.adding.identifier.trim() }
            }
        }
    }
    FoundChat {
        width: parent.width
        adding: root.adding
    }
}

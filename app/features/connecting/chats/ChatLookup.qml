import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// Finds a chat by its name, link or number. What can be added is added at once; of anything else it is told
// why not.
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
                tonal: true
                enabled: !root.adding.isBusy || busy
                busy: root.adding.busy.includes("lookUp")
                icon.name: "add_link_rounded"
                text: App.text("بررسی و افزودن", "Check and add")
                onClicked: root.adding.lookUp()
            }
        }
    }
    PlatformSurface {
        objectName: "found-chat"
        width: parent.width
        visible: root.adding.hasFound

        Column {
            width: parent.width
            spacing: 12

            Label {
                width: parent.width
                text: SetupTexts.display(root.adding.found.title)
                font: Theme.font(15, 800)
                wrapMode: Text.Wrap
                Accessible.role: Accessible.AlertMessage
            }
            ChatCapabilities {
                width: parent.width
                canSend: root.adding.found.canSend
                canReceive: root.adding.found.canReceive
                role: root.adding.found.role
            }
            Repeater {
                model: root.adding.foundLimits

                StepLead {
                    required property string modelData

                    width: parent.width
                    text: modelData
                }
            }
            Button {
                objectName: "add-found-chat"
                anchors.left: parent.left
                enabled: root.adding.canAddFound && (!root.adding.isBusy || busy)
                busy: root.adding.busy.includes("add")
                icon.name: root.adding.found.alreadyExists ? "check_rounded" : "add_rounded"
                text: root.adding.found.alreadyExists ? App.text("افزوده‌شده", "Already added")
                                                      : App.text("افزودن", "Add")
                onClicked: root.adding.addFound()
            }
        }
        IntoSight { }
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The chat that was looked up but not added, with the reason:
//
//     FoundChat { width: parent.width; adding: root.adding }
PlatformSurface {
    id: root

    required property ChatAdding adding

    objectName: "found-chat"
    visible: adding.hasFound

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
    // Scrolls all of this card into sight, not only the part with the keyboard.
    IntoSight { parent: root }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account

// All dialogs about updates. The frame around the signed-in pages has this layer once. The prompt opens by
// itself, so it doesn't take the keyboard from whoever is writing.
Item {
    id: root

    readonly property UpdatePrompts prompts: App.watch(root, "updatePromptsProvider")

    Dialog {
        objectName: "updatePrompt"
        width: Math.min(parent.width - 32, 420)
        height: Math.min(parent.height - 48, implicitHeight)
        margins: 16
        focus: false
        visible: root.prompts.isPromptOpen
        onAboutToHide: root.prompts.postpone()

        contentItem: UpdateOfferView {
            offer: root.prompts.offer
            canPostpone: true
            onAccepted: root.prompts.startUpdate()
            onPostponed: root.prompts.postpone()
        }
    }
    Popup {
        objectName: "forcedUpdate"
        title: root.prompts.offer.title
        parent: Overlay.overlay
        width: parent.width
        height: parent.height
        margins: 0
        padding: 24
        modal: true
        closePolicy: Popup.NoAutoClose
        visible: root.prompts.isForcedOpen

        background: Rectangle {
            color: Theme.surface
        }
        contentItem: Item {
            UpdateOfferView {
                anchors.centerIn: parent
                width: Math.min(parent.width, 372)
                height: Math.min(parent.height, implicitHeight)
                offer: root.prompts.offer
                onAccepted: root.prompts.startUpdate()
            }
        }
    }
    UpdateDialog { }
}

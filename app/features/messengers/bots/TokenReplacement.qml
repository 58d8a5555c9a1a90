import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// The form that takes a new token for the linked bot.
Column {
    id: root

    required property BotPage page

    function write() { field.forceActiveFocus(); }

    spacing: 12

    PlatformSectionTitle {
        width: parent.width
        visible: text
        text: root.page.texts.newTokenTitle
        font: Theme.font(16, 800)
    }
    PanelNote {
        width: parent.width
        text: SetupTexts.display(root.page.texts.newToken)
    }
    BotTokenField {
        id: field
        width: parent.width
        // The space keeps the line of the error free, so that the button doesn't move when there is one.
        help: " "
        page: root.page
    }
    PanelNote {
        width: parent.width
        text: root.page.texts.tokenWarning
    }
    Button {
        objectName: "replace-bot-token"
        width: parent.width
        busy: root.page.isConnecting
        icon.name: "link_rounded"
        text: busy ? root.page.texts.connecting : root.page.texts.connect
        onClicked: root.page.connectBot()
    }
    PlatformSetupFeedback {
        width: parent.width
        visible: text
        text: root.page.error
    }
}

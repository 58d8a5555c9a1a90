import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// The input field for a bot's token: BotTokenField { width: parent.width; page: root.page }
PlatformTokenField {
    id: root

    required property BotPage page

    objectName: "bot-token"
    focus: true
    label: page.texts.tokenName
    placeholderText: page.texts.tokenExample
    enabled: !page.isConnecting
    text: page.token
    error: SetupTexts.display(page.tokenError)
    onTextChanged: page.token = text
    onAccepted: page.connectBot()
}

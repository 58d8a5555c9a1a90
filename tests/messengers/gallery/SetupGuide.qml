import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// A PlatformSetupFlow that connects a bot by its token, and notes in `asked` what it was asked for.
PlatformSetupFlow {
    id: root

    property string token
    property string asked

    messenger: "soroush"
    onConnecting: asked = token
    onHelpWanted: asked = "help"

    PlatformTokenField {
        objectName: "token"
        focus: true
        width: parent.width
        label: "توکن ربات"
        placeholderText: "123456789:AAExample"
        text: root.token
        enabled: !root.isBusy
        onTextChanged: root.token = text
        onAccepted: root.connecting()
    }
}

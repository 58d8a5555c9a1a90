import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The input field for a chat's name, link or number. It is written from left to right in every language.
TextField {
    id: root

    required property ChatAdding adding

    readonly property bool mirrored: LayoutMirroring.enabled

    objectName: "chat-identifier"
    focus: true
    enabled: !adding.isBusy
    inputMethodHints: Qt.ImhUrlCharactersOnly | Qt.ImhNoPredictiveText | Qt.ImhNoAutoUppercase
    horizontalAlignment: mirrored ? TextInput.AlignRight : TextInput.AlignLeft
    text: adding.identifier
    onTextChanged: adding.identifier = text
    trailing: PlatformPasteButton {
        objectName: "chat-identifier-paste"
        field: root
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// A TextField for a token or another secret code, which is hidden until the user wants to see it, and runs from
// left to right in every language.
//
//     PlatformTokenField {
//         width: parent.width
//         label: …; placeholderText: "123456789:AAE…"; error: setup.tokenError
//         text: setup.token
//         onTextChanged: setup.token = text
//         onAccepted: setup.connect()
//     }
TextField {
    id: root

    property bool isHidden: true

    readonly property bool mirrored: LayoutMirroring.enabled
    readonly property bool hasPersianHint: /[\u0600-\u06FF]/.test(placeholderText)

    font: length || !hasPersianHint ? CodeText.font : Theme.bodyMedium
    echoMode: isHidden ? TextInput.Password : TextInput.Normal
    inputMethodHints: Qt.ImhSensitiveData | Qt.ImhNoPredictiveText | Qt.ImhNoAutoUppercase
    // Codes begin at the left, which a mirrored window calls right. The buttons stand at the field's right end.
    horizontalAlignment: mirrored ? TextInput.AlignRight : TextInput.AlignLeft
    leftPadding: 16
    rightPadding: buttons.width + 10

    Row {
        id: buttons
        LayoutMirroring.enabled: false
        x: parent.width - width - 4
        y: root.topPadding + (root.height - root.topPadding - root.bottomPadding - height) / 2

        PlatformPasteButton {
            objectName: "platform-token-paste"
            anchors.verticalCenter: parent.verticalCenter
            field: root
        }
        ToolButton {
            objectName: "platform-token-show"
            anchors.verticalCenter: parent.verticalCenter
            icon.name: root.isHidden ? "visibility_outlined" : "visibility_off_outlined"
            icon.width: 18
            icon.height: 18
            text: root.isHidden ? App.text("نمایش یا پنهان کردن توکن", "Show or hide token")
                                : App.text("پنهان کردن توکن", "Hide token")
            onClicked: root.isHidden = !root.isHidden
        }
    }
}

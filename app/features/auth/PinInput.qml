import QtQuick
import Palindorvex.Core
import Palindorvex.Auth

// The field for the code. The user sees five cells and types into one invisible field over them.
StepKeyboard {
    id: root

    required property AuthForm form

    readonly property int count: 5
    readonly property real gap: 10
    readonly property real cellWidth: Math.min(56, (width - (count - 1) * gap) / count)

    implicitHeight: 64
    isOn: form.isCodeStep

    Connections {
        target: root.form
        function onCodeFocusNeeded() {
            // While the code step is only about to open, StepKeyboard gives this field the keyboard by itself.
            if (root.isOn)
                input.forceActiveFocus();
        }
    }

    Row {
        anchors.centerIn: parent
        spacing: root.gap
        opacity: root.form.isLocked ? 0.45 : 1
        // A code reads from the left in every language.
        LayoutMirroring.enabled: false

        Repeater {
            model: root.count

            Rectangle {
                id: cell

                required property int index
                readonly property string digit: input.text.charAt(index)
                readonly property bool isNext: input.activeFocus && index === input.length
                readonly property bool isWrong: root.form.isCodeWrong && !root.form.isLocked

                width: root.cellWidth
                height: 64
                radius: 16
                color: isWrong ? Theme.alpha(Theme.error, 20) : digit ? Theme.primaryContainer : Theme.surface
                border.width: isNext || isWrong ? 1.6 : 1
                border.color: isWrong ? Theme.error : isNext ? Theme.primary : digit ? Theme.primaryContainer : Theme.outline

                Text {
                    anchors.centerIn: parent
                    text: cell.digit
                    textFormat: Text.PlainText
                    font: Theme.font(26, 700)
                    color: Theme.onSurface
                    scale: cell.digit ? 1 : 0

                    Behavior on scale {
                        NumberAnimation {
                            duration: Theme.duration(180)
                            easing.type: Easing.InQuad
                        }
                    }
                }
            }
        }
    }
    TextInput {
        id: input
        objectName: "code"
        anchors.fill: parent
        opacity: 0
        focus: true
        activeFocusOnTab: true
        enabled: !root.form.isLocked
        readOnly: root.form.isVerifyingCode
        text: root.form.code
        validator: CodeFormatter {}
        selectByMouse: false
        inputMethodHints: Qt.ImhDigitsOnly
        Accessible.role: Accessible.EditableText
        Accessible.name: App.text("کد تأیید", "Code")

        onTextChanged: root.form.code = text
        onAccepted: root.form.verifyCode()
        // The caret always stands at the end, since the cells can't show it anywhere else.
        onCursorPositionChanged: cursorPosition = length
        Keys.onPressed: event => event.matches(StandardKey.Paste) && selectAll()
    }
}

import QtQuick
import Palindorvex.Core

// Takes the place of a wheel's middle row while a number is typed.
Rectangle {
    id: root

    property alias text: input.text

    signal typed(string text)
    signal ended

    radius: 12
    color: Theme.surface
    border.color: Theme.primary
    border.width: 1.6

    TextInput {
        id: input

        anchors.fill: parent
        font: Theme.font(16, 700)
        color: Theme.primary
        selectionColor: Theme.alpha(Theme.primary, 80)
        horizontalAlignment: TextInput.AlignHCenter
        verticalAlignment: TextInput.AlignVCenter
        maximumLength: 4
        inputMethodHints: Qt.ImhDigitsOnly
        validator: RegularExpressionValidator {
            regularExpression: /[0-9۰-۹٠-٩]*/
        }
        onTextEdited: root.typed(App.digits(text))
        onAccepted: root.ended()
        onActiveFocusChanged: if (!activeFocus) root.ended()
        Keys.onEscapePressed: {
            root.typed("");
            root.ended();
        }
        Component.onCompleted: forceActiveFocus()
    }
}

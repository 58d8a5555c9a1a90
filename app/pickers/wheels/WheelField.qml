import QtQuick
import Palindorvex.Core

// Takes the place of a wheel's middle row while a number is typed.
Rectangle {
    id: root

    property alias text: input.text

    signal entered(string typed)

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
        onTextEdited: text = App.digits(text)
        onAccepted: root.entered(text)
        onActiveFocusChanged: if (!activeFocus) root.entered(text)
        Keys.onEscapePressed: root.entered("")
        Component.onCompleted: forceActiveFocus()
    }
}

import QtQuick
import Palindorvex.Core

// The blinking line in a text field, where the next letter is written.
Loader {
    id: root

    required property Item field

    function hideFieldsOwn() { field.cursorVisible = false }

    active: field.activeFocus && !field.readOnly
    sourceComponent: Rectangle {
        id: line
        width: 2
        radius: 1
        color: Theme.primary

        Timer {
            id: blinking
            interval: Application.styleHints.cursorFlashTime / 2
            running: interval > 0
            repeat: true
            onTriggered: line.opacity = 1 - line.opacity
        }
        Connections {
            target: root.field
            function onCursorPositionChanged() {
                line.opacity = 1;
                if (blinking.running)
                    blinking.restart();
            }
        }
    }

    // The field's own cursor is switched off. It would blink unseen, and lay the whole text out anew each
    // time.
    Component.onCompleted: Qt.callLater(root.hideFieldsOwn)
    Connections {
        target: root.field
        function onCursorVisibleChanged() { Qt.callLater(root.hideFieldsOwn) }
    }
}

import QtQuick
import Palindorvex.Core

// The blinking line where the next letter comes.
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

    // The field would blink too, unseen, and lay its whole text out anew each time. It may have
    // begun already.
    Component.onCompleted: Qt.callLater(root.hideFieldsOwn)
    Connections {
        target: root.field
        function onCursorVisibleChanged() { Qt.callLater(root.hideFieldsOwn) }
    }
}

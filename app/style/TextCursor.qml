import QtQuick
import Palindorvex.Core

// The blinking line where the next letter comes.
Loader {
    id: root

    required property Item field

    function hideFieldsOwn() { field.cursorVisible = false }

    active: field.activeFocus && !field.readOnly
    sourceComponent: Rectangle {
        width: 2
        radius: 1
        color: Theme.primary

        SequentialAnimation on opacity {
            id: blinking
            running: Application.styleHints.cursorFlashTime > 0
            loops: Animation.Infinite

            PropertyAction { value: 1 }
            PauseAnimation { duration: Application.styleHints.cursorFlashTime / 2 }
            PropertyAction { value: 0 }
            PauseAnimation { duration: Application.styleHints.cursorFlashTime / 2 }
        }
        Connections {
            target: root.field
            function onCursorPositionChanged() { blinking.restart() }
        }
    }

    // The field would blink too, unseen, and lay its whole text out anew each time.
    Connections {
        target: root.field
        function onCursorVisibleChanged() { Qt.callLater(root.hideFieldsOwn) }
    }
}

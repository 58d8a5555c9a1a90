import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A sheet that asks before something that was written in it is thrown away, however it is left.
//
//     GuardedSheet { isChanged: larger.isChanged; … }
SheetShell {
    id: root

    // Whether closing the sheet would lose something.
    property bool isChanged
    // Whether the sheet can't be closed yet, since something that it has begun must end first.
    property bool isHeld
    // Whether another sheet, which was opened from this one, lies over it and takes the keys.
    property bool isCovered
    // Buttons beside the one that closes the sheet.
    property alias tools: toolsPlace.data

    function leave() { isHeld || (isChanged ? question.open() : reject()); }

    closePolicy: isHeld || isChanged ? Popup.NoAutoClose : Popup.CloseOnEscape | Popup.CloseOnPressOutside

    trailing: Row {
        Row {
            id: toolsPlace
        }
        ToolButton {
            objectName: "sheet-close"
            icon.name: "close"
            enabled: !root.isHeld
            text: App.text("بستن", "Close")
            onClicked: root.leave()
        }
    }

    Shortcut {
        enabled: root.visible && root.closePolicy === Popup.NoAutoClose && !root.isCovered && !question.visible && !farewell.visible
        sequences: [StandardKey.Cancel]
        onActivated: root.leave()
    }
    DiscardQuestion {
        id: question
        isNeeded: root.isChanged
        onAccepted: root.reject()
    }
    // Asks when the window closes, or another page opens, while the sheet is open.
    BackGuard {
        id: guard
        active: false
        holdsPage: root.opened && root.isChanged && !root.isHeld
        onLeaveRequested: farewell.open()
    }
    DiscardQuestion {
        id: farewell
        isNeeded: root.isChanged
        onAccepted: guard.leave()
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// Stands in the composer's place while a voice note is being recorded.
FocusScope {
    id: root

    required property VoiceRecorder recorder

    implicitHeight: 46
    transform: Entrance { }

    SendButton {
        id: finish
        objectName: "voice-finish"
        anchors.left: parent.left
        focus: true
        isFilled: true
        icon.name: "check_rounded"
        text: App.text("پایان ضبط", "Finish recording")
        onClicked: root.recorder.finish()
    }
    LoopBuilder {
        id: pulse
        period: 900
        running: root.visible
    }
    Rectangle {
        id: dot
        anchors { left: finish.right; leftMargin: 12; verticalCenter: parent.verticalCenter }
        width: 10
        height: 10
        radius: 5
        color: ChatTokens.danger
        opacity: pulse.reduceMotion ? 1 : 0.35 + 0.65 * pulse.t
    }
    Label {
        id: time
        objectName: "voice-time"
        anchors { left: dot.right; leftMargin: 10; verticalCenter: parent.verticalCenter }
        text: root.recorder.elapsed
        font: Theme.font(14, 700)
    }
    ActivityStrip {
        anchors {
            left: time.right
            leftMargin: 12
            right: remove.left
            rightMargin: 8
            verticalCenter: parent.verticalCenter
        }
        height: 26
        pulse: pulse.reduceMotion ? 0.25 : pulse.t
        level: root.recorder.level
        color: Theme.alpha(ChatTokens.accent, 175)

        Behavior on level { NumberAnimation { duration: 120 } }
    }
    ToolButton {
        id: remove
        objectName: "voice-cancel"
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        icon.name: "trash"
        icon.color: ChatTokens.danger
        text: App.text("حذف ضبط", "Delete the recording")
        onClicked: root.recorder.cancel()
    }
}

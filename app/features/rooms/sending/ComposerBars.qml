import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Message
import Palindorvex.Rooms

// What goes with the next message, above the composer: why it is back, what it answers, when it goes out, its
// files and how they go.
Column {
    id: root

    required property RoomComposer composer

    readonly property Attachments files: composer.attachments

    Notice {
        objectName: "room-problem"
        width: parent.width
        visible: root.composer.problem
        kind: Notice.Warning
        text: root.composer.problem
        action: App.text("باشه", "OK")
        onTriggered: root.composer.closeProblem()
    }
    QuotedPreview {
        objectName: "reply-bar"
        width: parent.width
        visible: root.composer.reply.id !== 0
        quoted: root.composer.reply
        isClosable: true
        onClosed: root.composer.clearReply()
    }
    Item {
        objectName: "schedule-bar"
        width: parent.width
        height: 44
        visible: root.composer.isScheduled

        AppIcon {
            id: clock
            anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
            icon: "schedule_send_rounded"
            size: 18
            color: ChatTokens.warning
        }
        Label {
            anchors { left: clock.right; leftMargin: 8; right: unschedule.left; verticalCenter: parent.verticalCenter }
            text: root.composer.scheduleLabel
            font: Theme.font(13, 700)
            elide: Text.ElideRight
        }
        ToolButton {
            id: unschedule
            objectName: "schedule-clear"
            anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
            icon.name: "close"
            icon.width: 18
            text: App.text("حذف زمان‌بندی", "Don't schedule")
            onClicked: root.composer.clearSchedule()
        }
    }
    Loader {
        width: parent.width
        active: !root.files.isEmpty
        visible: active
        sourceComponent: AttachmentArea {
            files: root.files.files
            onRemoved: root.files.clear()
            onRetried: root.files.uploadAgain()
            onFileRemoved: index => root.files.removeFile(index)
            onFileEdited: index => root.files.editFile(index)
        }
    }
    FileDocToggle {
        width: parent.width
        visible: root.composer.isCompressible
        value: root.files.forceDocument
        onPicked: value => root.files.forceDocument = value
    }
    SplitLongToggle {
        width: parent.width
        visible: root.composer.isLong
        hasFile: !root.files.isEmpty
        value: root.composer.splitLong
        onPicked: value => root.composer.splitLong = value
    }
}

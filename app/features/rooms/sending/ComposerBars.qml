import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Message
import Palindorvex.Rooms

// The bars above the composer with all that belongs to the next message: why an unsent one is back, which message
// it answers, when it goes out, and its files.
Column {
    id: root

    required property RoomComposer composer

    readonly property Attachments files: composer.attachments

    signal scheduleWanted()
    signal pollWanted()

    spacing: 6

    Notice {
        objectName: "room-problem"
        width: parent.width
        visible: root.composer.problem
        kind: Notice.Warning
        text: root.composer.problem
        action: App.text("باشه", "OK")
        onTriggered: root.composer.closeProblem()
    }
    Notice {
        objectName: "room-poll-problem"
        width: parent.width
        visible: root.composer.pollProblem
        kind: Notice.Warning
        icon: "poll_outlined"
        text: root.composer.pollProblem
        action: App.text("باز کن", "Open")
        isClosable: true
        onTriggered: root.pollWanted()
        onClosed: root.composer.closePollProblem()
    }
    QuotedPreview {
        objectName: "reply-bar"
        width: parent.width
        visible: root.composer.reply.id !== 0
        quoted: root.composer.reply
        isClosable: true
        onClosed: root.composer.clearReply()
    }
    Bar {
        isShown: root.composer.isScheduled
        sourceComponent: ScheduleBar {
            objectName: "schedule-bar"
            label: root.composer.scheduleLabel
            onClicked: root.scheduleWanted()
            onCleared: root.composer.clearSchedule()
        }
    }
    AlbumView {
        id: pictures
        files: root.files.files
    }
    Bar {
        isShown: pictures.count === 1
        sourceComponent: FileBar {
            attached: pictures.first
            isVoice: root.composer.isVoice
            onRemoved: root.files.clear()
            onRetried: root.files.uploadAgain()
            onEdited: root.files.editFile(0)
        }
    }
    Bar {
        isShown: pictures.count > 1
        sourceComponent: AlbumBar {
            album: pictures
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

    // A bar that rises into its place when it appears.
    component Bar: Loader {
        id: bar
        property bool isShown

        width: root.width
        active: isShown
        visible: active
        transform: Translate { id: rise }
        onLoaded: entrance.restart()

        ParallelAnimation {
            id: entrance

            NumberAnimation {
                target: bar
                property: "opacity"
                from: 0
                to: 1
                duration: Theme.duration(220)
                easing.type: Easing.OutCubic
            }
            NumberAnimation {
                target: rise
                property: "y"
                from: 14
                to: 0
                duration: Theme.duration(220)
                easing.type: Easing.OutCubic
            }
        }
    }
}

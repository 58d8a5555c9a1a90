import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Editor
import Palindorvex.Message
import Palindorvex.Rooms

// Where the next message is written. A text that is longer than a line gets the whole width, with the buttons
// below it.
FocusScope {
    id: root

    required property RoomComposer composer
    property real widest: width

    readonly property bool isRecording: composer.voice.isRecording
    readonly property bool isLarge: larger.made?.visible ?? false
    // Whether a sheet covers the composer, in which the user writes a longer text or a poll.
    readonly property bool isCovered: isLarge || (polls.made?.visible ?? false)
    property bool showsEmoji

    signal scheduleWanted()

    function writePoll() { polls.open(); }
    function write() { (isRecording ? recording : field).forceActiveFocus(); }
    // Gives the keyboard back to the text after a sheet has closed, unless the user has opened a menu since.
    function resume() { if (!extras.isOpen && !attach.isOpen) write(); }

    implicitHeight: content.height + 16
    onIsCoveredChanged: if (!isCovered) uncovering.restart()
    onIsRecordingChanged: {
        showsEmoji = false;
        write();
    }
    Keys.onEscapePressed: event => {
        event.accepted = showsEmoji;
        showsEmoji = false;
    }

    Rectangle {
        anchors.fill: parent
        color: Theme.surface

        SoftShadow {
            anchors.fill: parent
            z: -1
            blur: 16
            offset: -4
            color: Theme.alpha("black", Theme.dark ? 50 : 12)
        }
    }
    Divider {
        width: parent.width
    }
    BackGuard {
        active: root.showsEmoji
        onBackRequested: root.showsEmoji = false
    }
    Shortcut {
        sequences: ["Ctrl+Return", "Ctrl+Enter", "Meta+Return", "Meta+Enter"]
        autoRepeat: false
        enabled: field.activeFocus && !root.isCovered && !uncovering.running
        onActivated: root.composer.send()
    }
    // Ignores Ctrl+Enter for a moment after a sheet has closed: an impatient second press was meant for the sheet.
    Timer {
        id: uncovering
        interval: 400
    }
    LineMeasure {
        id: measure
        editor: root.composer.editor
        font: field.font
        width: line.narrow - 2 * field.padding
    }

    Column {
        id: content
        y: 8
        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(parent.width, root.widest) - 16

        Loader {
            id: recording
            width: parent.width
            active: root.isRecording
            visible: active
            focus: active
            sourceComponent: RecordingBar {
                focus: true
                recorder: root.composer.voice
            }
        }
        Unfolding {
            width: parent.width
            visible: openness > 0 && !root.isRecording
            isOpen: root.composer.editor.hasSelection
            bottomPadding: 8

            FormatBar {
                width: parent.width
                editor: root.composer.editor
                onDone: root.write()
            }
        }
        FocusScope {
            id: line

            // Whether the text has the whole width, with the buttons below it.
            readonly property bool isWide: measure.isOverfull
            // The width that the buttons leave to the text when they stand beside it.
            readonly property real narrow: width - 90 - tools.width - 47
            readonly property real highest: isWide
                ? Math.max(110, Math.min(300, 0.36 * root.Window.height))
                : 160
            readonly property real wanted: field.height + (isWide ? 49 : 0)
            readonly property bool isGrowing: height < wanted
            // Where the room of the buttons begins. While the line grows, they come out from below the text.
            readonly property real buttonsTop: isWide ? Math.min(field.height, height) : 0

            width: parent.width
            height: wanted
            clip: isGrowing
            visible: !root.isRecording
            focus: !root.isRecording

            Behavior on height {
                NumberAnimation { duration: Theme.duration(220); easing.type: Easing.OutCubic }
            }

            Rectangle {
                id: box
                anchors {
                    fill: parent
                    leftMargin: line.isWide ? 0 : 52
                    rightMargin: line.isWide ? 0 : tools.width + 4
                }
                radius: 23
                color: Theme.surfaceContainerHighest
                border.width: root.composer.editor.hasSelection ? 1.5 : 1
                border.color: root.composer.editor.hasSelection
                    ? Theme.alpha(ChatTokens.accent, 80) : Theme.alpha(Theme.outline, Theme.dark ? 60 : 110)
            }
            Item {
                anchors { fill: parent; topMargin: line.buttonsTop }
                clip: line.isGrowing

                SendButton {
                    id: send
                    objectName: "room-send"
                    anchors {
                        left: parent.left
                        leftMargin: line.isWide ? 3 : 0
                        bottom: parent.bottom
                        bottomMargin: line.isWide ? 3 : 0
                    }
                    isFilled: root.composer.canSend
                    isWaiting: root.composer.voice.isStarting
                    icon.name: isFilled ? "assets/icons/new-message.svg" : "mic_rounded"
                    text: isFilled ? App.text("ارسال", "Send")
                        : App.text("ضبط پیام صوتی", "Record a voice message")
                    onClicked: isFilled ? root.composer.send() : root.composer.voice.start()
                    // A second click does nothing: once the text is sent, it would start a recording.
                    onDoubleClicked: { }
                }
                ComposerButton {
                    id: emoji
                    objectName: "room-emoji"
                    anchors {
                        left: send.right
                        leftMargin: line.isWide ? 6 : 9
                        bottom: parent.bottom
                        bottomMargin: line.isWide ? 6 : 3
                    }
                    isActive: root.showsEmoji
                    icon.name: isActive ? "keyboard_rounded" : "emoji_emotions_outlined"
                    text: isActive ? App.text("صفحه‌کلید", "Keyboard") : App.text("ایموجی", "Emoji")
                    onClicked: {
                        root.showsEmoji = !root.showsEmoji;
                        root.write();
                    }
                }
            }
            RichTextField {
                id: field
                objectName: "room-text"
                anchors { left: parent.left; leftMargin: line.isWide ? 0 : 90 }
                y: line.isWide ? 0 : line.height - height
                width: line.isWide ? line.width : line.narrow - (paste.visible ? 40 : 0)
                height: implicitHeight
                focus: true
                padding: 13
                minimumHeight: 46
                maximumHeight: line.highest
                lineHeight: 1.4
                placeholder: App.text("پیام…", "Message…")
                controller: root.composer.editor
            }
            Item {
                anchors { fill: parent; topMargin: line.buttonsTop }
                clip: line.isGrowing

                ComposerButton {
                    id: paste
                    objectName: "room-paste"
                    anchors { right: expand.left; bottom: parent.bottom; bottomMargin: 3 }
                    visible: root.composer.editor.empty && box.width >= 210
                    icon.name: "content_paste_rounded"
                    text: App.text("چسباندن", "Paste")
                    onClicked: {
                        root.composer.paste();
                        root.write();
                    }
                }
                ComposerButton {
                    id: expand
                    objectName: "room-expand"
                    anchors {
                        right: parent.right
                        rightMargin: line.isWide ? 3 : tools.width + 7
                        bottom: parent.bottom
                        bottomMargin: line.isWide ? 6 : 3
                    }
                    icon.name: "open_in_full_rounded"
                    text: App.text("ویرایشگر کامل", "Full editor")
                    onClicked: {
                        root.showsEmoji = false;
                        larger.open();
                    }
                }
                Row {
                    id: tools
                    anchors {
                        right: parent.right
                        rightMargin: line.isWide ? 43 : 0
                        bottom: parent.bottom
                        bottomMargin: line.isWide ? 6 : 3
                    }
                    spacing: 2

                    ComposerButton {
                        id: extras
                        objectName: "room-extras"
                        isActive: isOpen || root.composer.hasOwnExtras
                        isOpen: extrasPanel.made?.visible ?? false
                        icon.name: "draw_outlined"
                        text: App.text("امضا و جایگزینی متن", "Signature and text replacement")
                        onClicked: extrasPanel.toggle()

                        Above {
                            id: extrasPanel
                            ExtrasPanel {
                                parent: extras
                                y: -height - 6
                                composer: root.composer
                                onAboutToHide: root.write()
                            }
                        }
                    }
                    ComposerButton {
                        objectName: "room-schedule"
                        isActive: root.composer.isScheduled
                        icon.name: isActive ? "schedule_send_rounded" : "schedule_rounded"
                        text: isActive ? App.text("زمان‌بندی فعال", "Scheduled")
                            : App.text("زمان‌بندی", "Schedule")
                        onClicked: root.scheduleWanted()
                    }
                    ComposerButton {
                        id: attach
                        objectName: "room-attach"
                        isOpen: attachMenu.made?.visible ?? false
                        icon.name: "attach_file_rounded"
                        text: App.text("پیوست", "Attach")
                        onClicked: root.composer.pollTakers.length ? attachMenu.toggle()
                            : root.composer.attachments.pickFile()

                        Above {
                            id: attachMenu
                            Menu {
                                parent: attach
                                y: -height - 4
                                closePolicy: Popup.CloseOnEscape | Popup.CloseOnPressOutsideParent
                                onClosed: if (!polls.made?.visible) root.write()

                                MenuItem {
                                    objectName: "attach-file"
                                    icon.name: "image_rounded"
                                    text: App.text("عکس، ویدیو یا فایل", "Photo, video or file")
                                    onTriggered: root.composer.attachments.pickFile()
                                }
                                MenuItem {
                                    objectName: "attach-poll"
                                    icon.name: "poll_outlined"
                                    text: App.text("نظرسنجی", "Poll")
                                    onTriggered: polls.open()
                                }
                            }
                        }
                    }
                }
            }
        }
        Unfolding {
            id: emojiPlace
            width: parent.width
            isOpen: root.showsEmoji

            Loader {
                width: parent.width
                height: Math.min(300, 0.45 * root.Window.height)
                active: emojiPlace.visible
                sourceComponent: AppEmojiPicker {
                    objectName: "room-emoji-panel"
                    accent: ChatTokens.accent
                    erasable: true
                    onPicked: emoji => {
                        root.composer.editor.insertAtCursor(emoji);
                        root.write();
                    }
                    onBackspace: root.composer.editor.deleteBackward()
                }
            }
        }
    }

    OnDemand {
        id: larger

        LargerEditor {
            original: root.composer.editor
            onAboutToHide: root.resume()
        }
    }
    OnDemand {
        id: polls

        PollSheet {
            initial: root.composer.poll
            supported: root.composer.pollTakers
            unsupported: root.composer.pollRefusers
            actionLabel: root.composer.isPollScheduled ? App.text("زمان‌بندی نظرسنجی", "Schedule poll")
                : App.text("ارسال نظرسنجی", "Send poll")
            onSubmitted: poll => root.composer.sendPoll(poll)
            onAboutToHide: root.resume()
        }
    }

    component Above: OnDemand {
        function toggle() { make().visible ? made.close() : made.open(); }
    }
}

import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Rooms

// A voice message or a sound file with its player.
Item {
    id: root

    required property bubbleRow row
    property RoomMedia media

    readonly property fileRow info: Files.row(row.message)
    readonly property bool isVoice: row.kind === "voice"
    readonly property bool isGone: row.isExpired || file.isGone
    readonly property ClipPlayer player: file.player
    readonly property bool isPlaying: player?.isPlaying ?? false
    readonly property real position: player?.position ?? 0
    readonly property real duration: player?.duration ?? 0
    readonly property string length: duration ? player.durationLabel : file.soundLength
    readonly property real progress: duration ? position / duration : 0
    readonly property bool isBusy: file.isLoading || player && !player.isReady && !player.hasFailed
    readonly property string trouble: file.error ? App.text("دریافت نشد؛ تلاش مجدد", "Didn't load. Try again")
                                      : player?.hasFailed ? App.text("پخش نشد؛ دوباره تلاش کنید", "It didn't play. Try again") : ""

    implicitWidth: isGone ? 300 : Math.min(340, ChatTokens.maxBubbleWidth(Window.width))
    implicitHeight: isGone ? gone.item.implicitHeight + 8 : lines.height + 20

    RoomFile {
        id: file
        media: root.media
        address: root.info.address
        messageId: root.row.id
    }
    // Loads a voice message once the user has looked at it for a moment: it is
    // small, and only its file tells its length.
    Glance {
        anchors.fill: parent
        onCaught: if (root.isVoice && !root.isGone) file.prepare()
    }
    Loader {
        id: gone
        x: 4
        y: 4
        width: parent.width - 8
        active: root.isGone
        sourceComponent: GoneCard {
            icon: root.isVoice ? "mic_off_rounded" : "audiotrack_rounded"
            canRetry: !root.row.isExpired
            onRetried: file.load()
        }
    }
    T.AbstractButton {
        id: button
        objectName: "play-" + root.row.id
        anchors { left: parent.left; leftMargin: 10; verticalCenter: lines.verticalCenter }
        visible: !root.isGone
        width: 44
        height: 44
        enabled: !root.isBusy
        Accessible.name: root.isPlaying ? App.text("توقف", "Pause") : App.text("پخش", "Play")
        onClicked: file.toggleSound()

        background: Rectangle {
            radius: 22
            color: ChatTokens.accent

            Ink {
                anchors.fill: parent
                control: button
                color: Theme.onPrimary
                radius: 22
            }
        }
        contentItem: Item {
            Loader {
                anchors { fill: parent; margins: 10 }
                active: root.isBusy
                sourceComponent: ProgressRing {
                    value: file.progress
                    spinning: !file.progress
                    stroke: 2
                    color: Theme.onPrimary
                    trackColor: Theme.alpha(Theme.onPrimary, 60)
                }
            }
            AppIcon {
                anchors.centerIn: parent
                opacity: root.isPlaying || root.isBusy ? 0 : 1
                icon: root.trouble ? "refresh_rounded" : "play_arrow_rounded"
                size: 25
                color: Theme.onPrimary

                Behavior on opacity { NumberAnimation { duration: Theme.duration(130) } }
            }
            AppIcon {
                anchors.centerIn: parent
                opacity: root.isPlaying ? 1 : 0
                icon: "pause_rounded"
                size: 25
                color: Theme.onPrimary

                Behavior on opacity { NumberAnimation { duration: Theme.duration(130) } }
            }
        }
    }
    Column {
        id: lines
        anchors { left: button.right; leftMargin: 10; right: parent.right; rightMargin: 12; top: parent.top; topMargin: 10 }
        visible: !root.isGone

        Label {
            width: parent.width
            visible: !root.isVoice && root.info.fileName
            text: root.info.name
            font: Theme.font(13.5, 700)
            elide: Text.ElideRight
            Accessible.ignored: true
        }
        T.Slider {
            id: wave

            function timeAt(x: real): real { return root.duration * Math.max(0, Math.min(1, 1 - x / width)) }

            objectName: "wave-" + root.row.id
            // The waveform runs from right to left in every language.
            LayoutMirroring.enabled: true
            width: parent.width
            height: 30
            enabled: root.duration > 0
            to: Math.max(1, root.duration)
            value: root.position
            Accessible.name: App.text("جای پخش", "Position")
            onMoved: root.player.seek(value)

            background: Waveform {
                messageId: root.row.id
                progress: root.progress
                color: ChatTokens.accent

                Ink {
                    anchors { fill: parent; margins: -2 }
                    control: wave
                    color: ChatTokens.accent
                    radius: 8
                    hoverAlpha: 0
                    pressAlpha: 0
                    splashAlpha: 0
                    ringDistance: 0
                }
            }

            // Takes the mouse from the slider, which would lose it to the row:
            // dragged aside, a row answers its message.
            MouseArea {
                anchors.fill: parent
                preventStealing: true
                cursorShape: Qt.PointingHandCursor
                onPositionChanged: mouse => root.player.scrub(wave.timeAt(mouse.x))
                onReleased: mouse => root.player.seek(wave.timeAt(mouse.x))
            }
        }
        Item {
            width: parent.width
            height: 22

            ChatLabel {
                anchors { left: parent.left; right: speed.visible ? speed.left : sign.left; rightMargin: 6; bottom: parent.bottom }
                look: ChatTokens.meta
                text: root.trouble || (root.length ? App.leftToRight(App.digits((root.player?.positionLabel ?? "00:00") + " / " + root.length)) : root.info.size)
                color: root.trouble ? ChatTokens.danger : look.color
                elide: Text.ElideRight
            }
            T.AbstractButton {
                id: speed

                readonly property var speeds: [1, 1.5, 2]
                readonly property real rate: root.player?.rate ?? 1

                objectName: "speed-" + root.row.id
                anchors { right: sign.left; rightMargin: 6; bottom: parent.bottom }
                visible: root.isPlaying || root.position > 0
                implicitWidth: rateLabel.width + 12
                implicitHeight: 18
                Accessible.name: App.text("سرعت پخش", "Speed") + " " + rateLabel.text
                onClicked: root.player.rate = speeds[(speeds.indexOf(rate) + 1) % speeds.length]

                background: Rectangle {
                    radius: 6
                    color: Theme.alpha(ChatTokens.accent, 20)

                    Ink {
                        anchors.fill: parent
                        control: speed
                        color: ChatTokens.accent
                        radius: 6
                    }
                }
                contentItem: Item {
                    Label {
                        id: rateLabel
                        anchors.centerIn: parent
                        text: App.leftToRight(App.digits(speed.rate === 1 ? "1" : speed.rate.toFixed(1)) + "×")
                        font: Theme.font(10.5, 700)
                        color: ChatTokens.accent
                        Accessible.ignored: true
                    }
                }
            }
            AppIcon {
                id: sign
                anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 3 }
                icon: root.isVoice ? "mic_rounded" : "audiotrack_rounded"
                size: 12
                color: ChatTokens.accent
            }
        }
    }
}

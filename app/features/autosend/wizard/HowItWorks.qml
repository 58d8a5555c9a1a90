import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Explains AutoSend in three sentences, which light up one after the other.
LoopBuilder {
    id: root

    readonly property int beat: running ? Math.min(2, Math.floor(3 * t)) : -1
    readonly property var beats: [
        { icon: "edit", tint: Theme.primary, text: App.text("توی یه کانال یا گروه پست می‌ذاری", "You post in one channel or group") },
        { icon: "autosend", tint: "#38BDF8", text: App.text("همون لحظه برش می‌داریم", "We pick it up the moment it's posted") },
        { icon: "send", tint: "#11C68A", text: App.text("همزمان به همه‌ی مقصدهات می‌رسه", "It reaches all your destinations at once") }
    ]

    implicitHeight: column.height + 32
    period: 3000
    rounds: 3
    running: !reduceMotion

    GradientBox {
        anchors.fill: parent
        radius: 20
        from: Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(Theme.primaryContainer, 150))
        to: Theme.surfaceContainerHighest
    }
    Rectangle {
        anchors.fill: parent
        radius: 20
        color: "transparent"
        border.width: 1
        border.color: Theme.alpha(Theme.primary, 40)
    }
    Column {
        id: column
        x: 16
        y: 16
        width: parent.width - 32

        Label {
            width: parent.width
            bottomPadding: 12
            text: App.text("ارسال خودکار چطور کار می‌کنه؟", "How does it work?")
            font: Theme.font(15, 900)
            wrapMode: Text.Wrap
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Repeater {
            model: 3

            Column {
                id: beat

                required property int index
                readonly property var content: root.beats[index]
                readonly property bool isLit: index === root.beat || !root.running

                width: column.width

                StreamLine {
                    anchors { left: parent.left; leftMargin: 12 }
                    height: beat.index ? 16 : 0
                    visible: height
                    track: Theme.outline
                    color: root.beats[Math.max(0, beat.index - 1)].tint
                    progress: root.beat === beat.index - 1 ? 3 * root.t - root.beat : 0
                }
                Item {
                    width: parent.width
                    height: Math.max(34, words.height)

                    IconTile {
                        id: sign
                        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                        size: 34
                        icon: beat.content.icon
                        tint: beat.content.tint
                        opacity: beat.isLit ? 1 : 0.6

                        Behavior on opacity {
                            SoftAnimation { }
                        }
                    }
                    Label {
                        id: words
                        anchors { left: sign.right; leftMargin: 12; right: parent.right; verticalCenter: parent.verticalCenter }
                        text: beat.content.text
                        font: Theme.font(14, beat.isLit ? 800 : 500)
                        color: beat.isLit ? Theme.onSurface : Theme.onSurfaceVariant
                        wrapMode: Text.Wrap
                    }
                }
            }
        }
    }
}

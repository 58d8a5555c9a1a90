import QtQuick
import Palindorvex.Core

// The note below a message on its way, shown as long as no messenger has reported anything about it.
Rectangle {
    id: root

    required property bool isScheduled

    readonly property color tone: isScheduled ? ChatTokens.warning : ChatTokens.accent

    implicitWidth: line.width + 16
    implicitHeight: 22
    radius: 11
    color: Theme.alpha(tone, isScheduled ? 20 : 14)

    Row {
        id: line
        anchors.centerIn: parent
        spacing: 5

        ProgressRing {
            anchors.verticalCenter: parent.verticalCenter
            visible: !root.isScheduled
            width: 10
            height: 10
            spinning: visible
            stroke: 1.6
            color: root.tone
        }
        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            visible: root.isScheduled
            icon: "schedule_send_rounded"
            size: 12
            color: root.tone
        }
        ChatLabel {
            anchors.verticalCenter: parent.verticalCenter
            look: ChatTokens.meta
            text: root.isScheduled ? App.text("در صف زمان‌بندی", "Queued for scheduling") : App.text("در حال ارسال…", "Sending…")
            color: root.isScheduled ? Theme.readable(root.tone) : look.color
        }
    }
}

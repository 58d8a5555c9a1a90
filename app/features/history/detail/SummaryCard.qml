import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// The summary at the top of the page: whether the message arrived, and a button to send it again if not.
Rectangle {
    id: root

    required property MessagePage page

    readonly property messageSummary row: page.summary
    readonly property color tint: MessageColors.states[row.state]
    readonly property bool isNarrow: width < 560

    implicitHeight: (again.visible && isNarrow ? again.y + again.height : messengers.y + messengers.height) + 20
    radius: 16
    color: Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(tint, Theme.dark ? 20 : 14))
    border.color: Theme.alpha(tint, 70)

    IconDisc {
        id: disc
        x: 20
        anchors { left: parent.left; leftMargin: 20 }
        y: 20
        icon: MessageColors.stateIcons[root.row.state]
        tint: root.tint
        size: 48
    }
    Column {
        id: words
        anchors {
            left: disc.right
            leftMargin: 14
            right: again.visible && !root.isNarrow ? again.left : parent.right
            rightMargin: 20
            verticalCenter: disc.verticalCenter
        }
        spacing: 2

        Label {
            objectName: "messageState"
            width: parent.width
            text: root.row.title
            font: Theme.font(18, 800)
            color: Theme.readable(root.tint)
            wrapMode: Text.Wrap
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Label {
            width: parent.width
            visible: !!text
            text: root.row.counts
            font: Theme.font(13, 500)
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
        }
    }
    Flow {
        id: messengers
        x: 20
        y: 84
        width: parent.width - 40
        spacing: 8

        Repeater {
            model: root.row.messengers

            Rectangle {
                id: chip
                required property var modelData

                width: chipRow.width + 20
                height: 32
                radius: 10
                color: Theme.surfaceContainerHighest
                border.color: Theme.outline
                Accessible.role: Accessible.StaticText
                Accessible.name: modelData.spoken

                Row {
                    id: chipRow
                    anchors.centerIn: parent
                    spacing: 6

                    AppIcon {
                        anchors.verticalCenter: parent.verticalCenter
                        icon: Messengers.icon(chip.modelData.platform)
                        size: 18
                    }
                    Label {
                        anchors.verticalCenter: parent.verticalCenter
                        text: Messengers.name(chip.modelData.platform)
                        font: Theme.font(13, 600)
                        Accessible.ignored: true
                    }
                    AppIcon {
                        anchors.verticalCenter: parent.verticalCenter
                        icon: MessageColors.arrivalIcons[chip.modelData.arrival]
                        size: 16
                        color: MessageColors.arrivals[chip.modelData.arrival]
                    }
                }
            }
        }
    }
    Button {
        id: again
        objectName: "retryAll"
        anchors { right: parent.right; rightMargin: 20 }
        y: root.isNarrow ? messengers.y + messengers.height + 16 : 22
        width: root.isNarrow ? parent.width - 40 : implicitWidth
        visible: root.row.canRetry
        enabled: !root.page.isRetryHeld
        busy: root.page.retried === ""
        icon.name: "refresh"
        text: App.text("ارسال دوباره‌ی ناموفق‌ها", "Resend the failed ones")
        onClicked: root.page.retry()
    }
}

import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Send

// Follows a message on its way to each messenger, tells how it ended and offers to try again.
Item {
    id: root

    required property SendController send

    SendingOutcome {
        id: course
        outgoing: root.send.outgoing
    }
    DeliveryStatusMonitor {
        messages: course.tracked
        extraIds: course.unloaded
    }
    OutcomePage {
        anchors.fill: parent
        icon: course.header.icon
        tint: Theme[course.header.tint]
        title: course.header.title
        subtitle: course.header.subtitle
        isMoving: !course.isFinished
        steady: messengers

        Loader {
            anchors.horizontalCenter: parent.horizontalCenter
            active: course.isOpen || course.unloaded.length > 0
            visible: active && status === Loader.Ready && item.isRevealed
            sourceComponent: DeliveryQuestion { outcome: course }
        }
        Label {
            width: parent.width
            visible: text
            text: course.errorText
            color: Theme.error
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
        Card {
            id: messengers
            width: parent.width
            visible: rows.count > 0
            padding: 4

            Column {
                width: parent.width

                Repeater {
                    id: rows
                    model: course.rows

                    SendingRow {
                        required property int index

                        width: parent.width
                        isFirst: index === 0
                        enabled: !course.isRetrying
                        onRetried: course.retry(row.platform)
                    }
                }
            }
        }
        Column {
            width: parent.width
            spacing: 16

            // The retry button keeps its place even while it is hidden: the buttons below are pressed while it
            // comes and goes.
            Item {
                width: parent.width
                height: retryAll.height

                Button {
                    id: retryAll
                    objectName: "sending-retry-all"
                    anchors.horizontalCenter: parent.horizontalCenter
                    visible: course.canRetry || course.isRetrying
                    outlined: true
                    busy: course.isRetrying
                    icon.name: "refresh"
                    text: App.text("تلاش دوباره برای همه‌ی ناموفق‌ها", "Retry all failed")
                    onClicked: course.retry()
                }
            }
            WaysOnward {
                send: root.send
                outcome: course
            }
        }
    }
}

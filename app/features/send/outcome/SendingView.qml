import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.MessageComponents
import Palindorvex.Send

// Follows a message on its way to each messenger, tells how it ended and offers to try again.
Item {
    id: root

    required property SendController send

    SendingOutcome {
        id: outcome
    }
    DeliveryStatusMonitor {
        messages: outcome.tracked
        extraIds: outcome.unloaded
    }
    OutcomePage {
        anchors.fill: parent
        icon: outcome.header.icon
        tint: Theme[outcome.header.tint]
        title: outcome.header.title
        subtitle: outcome.header.subtitle
        isMoving: !outcome.isFinished

        Loader {
            anchors.horizontalCenter: parent.horizontalCenter
            active: outcome.isOpen || outcome.unloaded.length > 0
            visible: active && status === Loader.Ready && item.isRevealed
            sourceComponent: DeliveryQuestion { outcome: outcome }
        }
        Label {
            width: parent.width
            visible: text
            text: outcome.errorText
            color: Theme.error
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
        Card {
            width: parent.width
            visible: rows.count > 0
            padding: 4

            Column {
                width: parent.width

                Repeater {
                    id: rows
                    model: outcome.rows

                    SendingRow {
                        required property int index

                        width: parent.width
                        isFirst: index === 0
                        enabled: !outcome.isRetrying
                        onRetried: outcome.retry(row.platform)
                    }
                }
            }
        }
        Button {
            objectName: "sending-retry-all"
            anchors.horizontalCenter: parent.horizontalCenter
            visible: outcome.canRetry || outcome.isRetrying
            outlined: true
            busy: outcome.isRetrying
            icon.name: "refresh"
            text: App.text("تلاش دوباره برای همه‌ی ناموفق‌ها", "Retry all failed")
            onClicked: outcome.retry()
        }
        WaysOnward {
            send: root.send
            outcome: outcome
        }
    }
}

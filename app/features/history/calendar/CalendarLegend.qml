import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// Explains the colours of the calendar.
Flow {
    spacing: 10

    Repeater {
        model: [
            App.text("در انتظار ارسال", "Waiting to send"),
            App.text("ارسال شد", "Sent"),
            App.text("بخشی ارسال نشد", "Partly sent"),
            App.text("ارسال نشد", "Not sent"),
            App.text("لغو شده", "Cancelled")
        ]

        Row {
            id: entry
            required property string modelData
            required property int index

            spacing: 6

            Rectangle {
                anchors.verticalCenter: parent.verticalCenter
                width: 8
                height: 8
                radius: 4
                color: MessageColors.states[entry.index]
            }
            Label {
                text: entry.modelData
                font: Theme.font(11, 500)
                color: Theme.onSurfaceVariant
            }
        }
    }
}

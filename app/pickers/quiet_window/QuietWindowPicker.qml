import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers

// Shows the quiet hours of a feature and lets them be changed.
//
//     QuietWindowPicker {
//         name: "news"
//         from: root.watch.quietFrom
//         until: root.watch.quietUntil
//         summary: (from, until, isOvernight) => root.watch.quietSummary(from, until, isOvernight)
//         onPicked: (from, until) => root.watch.setQuiet(from, until)
//     }
Rectangle {
    id: root

    property alias from: quiet.from
    property alias until: quiet.until
    // The name of the feature, with which the object names of the buttons begin.
    required property string name
    // A function that makes the sentence under the times. It gets them in the digits of the language.
    required property var summary

    signal picked(string from, string until)

    implicitWidth: 320
    implicitHeight: content.height + 24
    radius: 16
    color: Theme.alpha(Theme.primary, 14)
    border.width: 1
    border.color: Theme.alpha(Theme.primary, 46)

    QuietWindow {
        id: quiet
        onPicked: (from, until) => root.picked(from, until)
    }

    Column {
        id: content
        x: 12
        y: 12
        width: parent.width - 24
        spacing: 12

        Row {
            id: times

            readonly property real cardWidth: (width - 36) / 2

            width: parent.width
            spacing: 8

            TimeCard {
                objectName: root.name + "-quiet-start"
                width: times.cardWidth
                icon.name: "bedtime_rounded"
                text: App.text("شروع سکوت", "Quiet from")
                time: root.from
                onClicked: startSheet.open()
            }
            AppIcon {
                anchors.verticalCenter: parent.verticalCenter
                icon: "arrow_forward_rounded"
                size: 20
                color: Theme.primary
            }
            TimeCard {
                objectName: root.name + "-quiet-end"
                width: times.cardWidth
                icon.name: "wb_sunny_rounded"
                text: App.text("پایان سکوت", "Until")
                time: root.until
                onClicked: endSheet.open()
            }
        }
        Label {
            width: parent.width
            text: root.summary(App.digits(root.from), App.digits(root.until), quiet.isOvernight)
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            lineHeight: 1.2
            wrapMode: Text.Wrap
        }
    }

    OnDemand {
        id: startSheet

        TimeSheet {
            heading: App.text("شروع سکوت", "Quiet from")
            initial: root.from
            confirmName: root.name + "-quiet-done"
            onPicked: time => quiet.moveStart(time)
        }
    }
    OnDemand {
        id: endSheet

        TimeSheet {
            heading: App.text("پایان سکوت", "Until")
            initial: root.until
            confirmName: root.name + "-quiet-done"
            onPicked: time => quiet.moveEnd(time)
        }
    }
}

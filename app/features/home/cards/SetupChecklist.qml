import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

// The card with the steps that lead to the user's first message.
FeedCard {
    id: root

    required property setupRow row

    Column {
        width: parent.width
        spacing: 20

        Item {
            width: parent.width
            height: 48

            ProgressRing {
                id: ring
                anchors.left: parent.left
                width: 48
                height: 48
                stroke: 5
                value: root.row.share
                color: Theme.primary
                trackColor: Theme.alpha(Theme.primary, 25)

                Behavior on value {
                    NumberAnimation {
                        duration: Theme.duration(400)
                        easing.type: Easing.OutCubic
                    }
                }
                Label {
                    anchors.centerIn: parent
                    text: root.row.ratio
                    font: Theme.font(12, 800)
                    color: Theme.primary
                    Accessible.ignored: true
                }
            }
            Column {
                anchors { left: ring.right; leftMargin: 12; right: parent.right; verticalCenter: parent.verticalCenter }

                Label {
                    width: parent.width
                    text: App.text("راه‌اندازی پالیندورکس", "Get set up")
                    font: Theme.font(16, 800)
                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }
                Label {
                    width: parent.width
                    text: root.row.progress
                    font: Theme.bodySmall
                    color: Theme.onSurfaceVariant
                }
            }
        }
        Column {
            width: parent.width

            Repeater {
                model: root.row.steps
                delegate: SetupStepRow {
                    width: parent?.width ?? 0
                }
            }
        }
    }
}

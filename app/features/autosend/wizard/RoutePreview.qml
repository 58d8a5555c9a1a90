import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// The wizard's rule as far as it is set up: the source at the top, then the destinations, then the reports.
RaisedCard {
    id: root

    required property autosendRoute route

    Column {
        width: parent.width

        Row {
            anchors.left: parent.left
            bottomPadding: 16
            spacing: 12

            AutosendMark { size: 32 }
            Label {
                anchors.verticalCenter: parent.children[0].verticalCenter
                text: App.text("مسیری که می‌سازی", "Your route")
                font: Theme.font(15, 900)
                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
        }
        RouteSlot {
            icon: "edit"
            placeholder: App.text("جایی که پست می‌ذاری رو انتخاب کن", "Pick where you post")
            isFilled: root.route.hasSource

            RouteChat {
                caption: App.text("منبع", "Source")
                face: root.route.source
            }
        }
        LoopBuilder {
            id: loop
            anchors.horizontalCenter: parent.horizontalCenter
            width: 10
            height: 18
            period: 3600
            rounds: 2
            running: root.route.hasSource && !reduceMotion

            StreamLine {
                height: parent.height
                track: Theme.outline
                progress: Math.max(0, Math.min(1, (loop.t - 0.12) / 0.28))
            }
        }
        RouteSlot {
            icon: "send"
            placeholder: App.text("هنوز مقصدی انتخاب نشده", "No destinations yet")
            isFilled: root.route.targets

            Column {
                spacing: 8

                Label {
                    width: parent.width
                    text: root.route.targets
                    font: Theme.font(14, 900)
                }
                Flow {
                    width: parent.width
                    spacing: 6

                    Repeater {
                        model: root.route.platforms

                        IconTile {
                            required property string modelData

                            size: 26
                            messenger: modelData
                        }
                    }
                }
            }
        }
        StreamLine {
            anchors.horizontalCenter: parent.horizontalCenter
            height: 18
            track: Theme.outline
        }
        RouteSlot {
            icon: "bell"
            placeholder: App.text("چت گزارش رو انتخاب کن", "Pick a chat for updates")
            isFilled: root.route.hasStatusChat

            RouteChat {
                caption: App.text("گزارش", "Updates")
                face: root.route.statusChat
            }
        }
        Unfolding {
            width: parent.width
            isOpen: root.route.isComplete

            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                topPadding: 16
                spacing: 6

                AppIcon {
                    icon: "checkCircle"
                    size: 18
                    color: Theme.success
                }
                Label {
                    text: App.text("آماده‌ی روشن شدن", "Ready to go")
                    font: Theme.font(14, 800)
                    color: Theme.readable(Theme.success)
                }
            }
        }
    }
}

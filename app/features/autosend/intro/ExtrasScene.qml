import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.Autosend

// A drawing in the introduction: a destination gets its own words and signature, and a chat gets the reports.
IntroScene {
    id: root

    readonly property bool isReplaced: time > 0.3 && time < 0.95
    readonly property real signed: time < 0.95 ? Tour.beat(time, 0.45, 0.57) : 0
    // How far the new words have appeared, from 0 to 1.
    property real change: 1

    implicitHeight: 138
    period: 4600
    onIsReplacedChanged: turn.restart()

    SoftAnimation {
        id: turn
        target: root
        property: "change"
        from: 0
        to: 1
        duration: Theme.duration(400)
    }
    Column {
        anchors.centerIn: parent
        spacing: 16

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            height: 68
            spacing: 8

            SceneLogo {
                anchors.bottom: parent.bottom
                size: 40
                messenger: "bale"
            }
            TourBubble {
                anchors.bottom: parent.bottom
                maximumWidth: 240

                Column {
                    width: 170

                    Label {
                        width: parent.width
                        text: App.text("سفارش: ", "Orders: ") + App.leftToRight(root.isReplaced ? "@shop_bale" : "@shop_tg")
                        font: Theme.font(13, root.isReplaced ? 800 : 400)
                        color: !root.isReplaced ? Theme.onSurface : Theme.dark ? Theme.focus : Theme.brand
                        opacity: root.change
                        transform: Translate { y: 8 * (1 - root.change) }
                    }
                    Item {
                        width: parent.width
                        height: root.signed * (signature.height + 4)
                        clip: true
                        opacity: root.signed

                        Label {
                            id: signature
                            y: 4
                            width: parent.width
                            text: App.text("فروشگاه ما 🌷", "Our shop 🌷")
                            font: Theme.font(12)
                            color: Theme.onSurfaceVariant
                        }
                    }
                }
            }
        }
        TourPop {
            anchors.horizontalCenter: parent.horizontalCenter
            t: root.time < 0.95 ? Tour.beat(root.time, 0.62, 0.74) : 0

            TourChip {
                icon: "bell"
                text: App.text("گزارش ارسال‌ها توی چت", "Send reports in a chat")
                ink: Theme.dark ? Theme.focus : Theme.brand
            }
        }
    }
}
